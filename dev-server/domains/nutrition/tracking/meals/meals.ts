import type { MealEntry } from '../../../../../src/nutrition/tracking/meals/records';
import type { DayStats } from '../../../../../src/nutrition/tracking/stats/records';
import { OwnedRecords } from '../../../../ownedRecords';
import { perService } from '../../../../perService';
import type { Service } from '../../../../service';

type Nutrient = 'iron_mg' | 'calcium_mg' | 'magnesium_mg' | 'zinc_mg' | 'vitd_mcg' | 'vitb12_mcg';

/** A meal with what its analysis found out beyond the list's own fields. */
export interface StoredMeal extends MealEntry {
  /** Local time: the day and "T12:00:00". */
  eaten_at: string;
  glycemic_index?: number;
  insulin_index?: number;
  /** From -10 to +10. */
  anti_inflammatory?: number;
  nutrients?: Partial<Record<Nutrient, number>>;
  nutri_score?: string;
  nova_group?: number;
}

/** Everybody's meals; whatever adds one here shows up in the dashboard and the statistics. */
export const mealsOf = perService((service) => new OwnedRecords<StoredMeal>(service));

export const mealsOn = (service: Service, userId: number, day: string): StoredMeal[] =>
  mealsOf(service).of(userId).filter(({ eaten_at }) => eaten_at.startsWith(day));

const sum = (meals: StoredMeal[], read: (meal: StoredMeal) => unknown, digits = 0): number =>
  Number(meals.reduce((total, meal) => total + Number(read(meal) ?? 0), 0).toFixed(digits));

/** What was eaten, added up; decimals are texts, as the service sends them. */
export function totalsOf(meals: StoredMeal[]): DayStats {
  const nutrient = (name: Nutrient) => sum(meals, ({ nutrients }) => nutrients?.[name], 2);
  return {
    calories_total: sum(meals, ({ calories }) => calories),
    protein_total: sum(meals, ({ protein_g }) => protein_g, 1).toFixed(1),
    carbs_total: sum(meals, ({ carbs_g }) => carbs_g, 1).toFixed(1),
    fat_total: sum(meals, ({ fat_g }) => fat_g, 1).toFixed(1),
    meal_count: meals.length,
    has_pending: meals.some(({ analysis_status }) => analysis_status === 'processing'),
    ciqual_matched_count: meals.filter(({ nutrients }) => nutrients).length,
    iron_mg_total: nutrient('iron_mg'),
    calcium_mg_total: nutrient('calcium_mg'),
    magnesium_mg_total: nutrient('magnesium_mg'),
    zinc_mg_total: nutrient('zinc_mg'),
    vitd_mcg_total: nutrient('vitd_mcg'),
    vitb12_mcg_total: nutrient('vitb12_mcg'),
  };
}
