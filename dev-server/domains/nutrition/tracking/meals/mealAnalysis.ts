/*
 * Estimates the nutrients of a meal from its description in words. The description is matched with
 * the food table, each food found gets an assumed portion, and the amounts are added up, while the
 * indices are averages over the food groups. A short piece of advice is chosen from the totals.
 * The whole is computed without storing anything, and the caller receives the fields to put on the
 * meal.
 */
import type { FoodCompositionEntry } from '../../../../../src/nutrition/records/foods/records';
import { plain } from '../../records/compass';
import { foodTable } from '../../records/foodTable.seed';
import type { StoredMeal } from './meals';

/** Glycaemic index and effect against inflammation of what a group holds. */
const groups: Record<string, [glycemic: number, antiInflammatory: number]> = {
  Fruits: [40, 5],
  Légumes: [30, 6],
  Légumineuses: [28, 4],
  'Produits céréaliers': [62, 0],
  'Poissons et fruits de mer': [5, 6],
  'Viandes et œufs': [5, -2],
  'Produits laitiers': [30, 0],
  'Noix, graines et huiles': [15, 5],
};
/**
 * Used for groups without an entry above, such as "Boissons et plaisirs".
 */
const OTHER_GROUP = [65, -4] as const;

const PORTION_G = 150;
/** Of what is rich: oil, nuts, cheese, bread. */
const SMALL_PORTION_G = 50;
/**
 * In kcal per 100 g, and a food must exceed it: Comté with 418 counts as 50 g, pizza with 238 as
 * 150 g.
 */
const RICH_KCAL = 240;

/**
 * Names and descriptions pass through the same steps, or they would not meet. Dropping a final s
 * lets "lentilles" find "Lentille"; digits and signs fall away.
 */
const wordsOf = (text: string) => plain(text).match(/[a-z]+/g)?.map((word) => word.replace(/s$/, '')) ?? [];
const known = foodTable.map((food) => ({ food, words: wordsOf(food.name_fr) }));

/** The foods that a description names, each by the first word of its name and the one that fits it best. */
function foodsIn(description: string): FoodCompositionEntry[] {
  const said = new Set(wordsOf(description));
  const best = new Map<string, { food: FoodCompositionEntry; fits: number }>();
  for (const { food, words } of known) {
    const name = words[0]!;
    // For "riz complet", "Riz blanc, cuit" fits with one word and "Riz complet, cuit" with two, so
    // the second is kept. "Pain complet" is out because "pain" was not said. On a tie the food
    // that comes first in the table stays.
    const fits = words.filter((word) => said.has(word)).length;
    if (said.has(name) && fits > (best.get(name)?.fits ?? 0)) best.set(name, { food, fits });
  }
  return [...best.values()].map(({ food }) => food);
}

function adviceOn(calories: number, protein: number, fiber: number): string {
  // The order sets the priority: protein first, then fiber, and calories only for a meal that has
  // enough of both.
  if (protein < 12) return 'Un peu léger en protéines : un œuf, du poisson ou des lentilles compléteraient ce repas.';
  if (fiber < 4) return 'Bon apport en protéines. Une portion de légumes en plus apporterait des fibres.';
  return calories > 800 ? 'Repas complet et copieux : dîne plus léger ce soir.' : 'Repas équilibré, continue comme ça !';
}

/** What a meal is worth; without a single food that is known it has no result. */
export function analyseMeal(description: string): Partial<StoredMeal> {
  const eaten = foodsIn(description).map((food) => {
    // Table amounts are per 100 g, so a portion of 150 g multiplies them by 1.5 and one of 50 g by
    // 0.5.
    const share = (Number(food.energy_kcal) > RICH_KCAL ? SMALL_PORTION_G : PORTION_G) / 100;
    return { food, share, group: groups[food.group_name ?? ''] ?? OTHER_GROUP };
  });
  // Also keeps the averages below from dividing by zero.
  if (eaten.length === 0) return { calories: null, analysis_status: 'done', ai_analysis: null };
  // An amount nobody measured counts as 0. "Poulet et riz complet" gives 150 × 1.5 + 158 × 1.5 =
  // 462 kcal.
  const sum = (nutrient: 'energy_kcal' | 'proteins_g' | 'carbs_g' | 'fat_g' | 'fiber_g' | keyof NonNullable<StoredMeal['nutrients']>) =>
    Number(eaten.reduce((total, { food, share }) => total + (food[nutrient] ?? 0) * share, 0).toFixed(1));
  // Foods weigh equally here, whatever their portion: chicken with 5 and rice with 62 average
  // 33.5, rounded to 34.
  const mean = (index: 0 | 1) => Math.round(eaten.reduce((total, { group }) => total + group[index], 0) / eaten.length);
  const calories = Math.round(sum('energy_kcal'));
  return {
    calories,
    protein_g: sum('proteins_g').toFixed(1),
    carbs_g: sum('carbs_g').toFixed(1),
    fat_g: sum('fat_g').toFixed(1),
    glycemic_index: mean(0),
    insulin_index: mean(0) + 5,
    anti_inflammatory: mean(1),
    nutrients: {
      iron_mg: sum('iron_mg'),
      calcium_mg: sum('calcium_mg'),
      magnesium_mg: sum('magnesium_mg'),
      zinc_mg: sum('zinc_mg'),
      vitd_mcg: sum('vitd_mcg'),
      vitb12_mcg: sum('vitb12_mcg'),
    },
    analysis_status: 'done',
    ai_analysis: JSON.stringify({ feedback: adviceOn(calories, sum('proteins_g'), sum('fiber_g')) }),
  };
}
