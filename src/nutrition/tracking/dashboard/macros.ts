import type { NutritionProfile } from '../../records/profile/records';
import type { DayTotals } from '../stats/records';
import { amountOf } from '../../shared/amounts';
import { judgementColors } from '../../shared/judgement';

export const DEFAULT_CALORIE_GOAL = 2000;

export interface MacroTargets {
  protein: number;
  carbs: number;
  fat: number;
}

type Macro = keyof MacroTargets;

export const MACROS = [
  { macro: 'protein', total: 'protein_total', label: 'nutrition.protein' },
  { macro: 'carbs', total: 'carbs_total', label: 'nutrition.carbs' },
  { macro: 'fat', total: 'fat_total', label: 'nutrition.fat' },
] as const satisfies { macro: Macro; total: keyof DayTotals; label: string }[];

const KCAL_PER_GRAM: MacroTargets = { protein: 4, carbs: 4, fat: 9 };

/** What each macro has of the day's calories, by the user's goal. */
const goalShares: Record<string, MacroTargets> = {
  lose: { protein: 0.3, carbs: 0.4, fat: 0.3 },
  gain: { protein: 0.25, carbs: 0.5, fat: 0.25 },
};
const usualShares: MacroTargets = { protein: 0.2, carbs: 0.5, fat: 0.3 };
/** For a profile without a goal of its own. */
const fallbackShares: MacroTargets = { protein: 0.25, carbs: 0.45, fat: 0.3 };

const split = (calories: number, shares: MacroTargets, macro: Macro) => (calories * shares[macro]) / KCAL_PER_GRAM[macro];

/** The grams to eat in a day: as set in the profile, else worked out from its calories; null without either. */
export function macroTargets(profile: NutritionProfile | null | undefined): MacroTargets | null {
  const own = {
    protein: Math.round(amountOf(profile?.daily_protein_g)),
    carbs: Math.round(amountOf(profile?.daily_carbs_g)),
    fat: Math.round(amountOf(profile?.daily_fat_g)),
  };
  if (amountOf(profile?.daily_protein_g) && amountOf(profile?.daily_carbs_g) && amountOf(profile?.daily_fat_g)) return own;
  const calories = amountOf(profile?.daily_calories);
  if (!calories) return null;
  const goal = profile?.goal ?? '';
  const shares = Object.hasOwn(goalShares, goal) ? goalShares[goal]! : usualShares;
  return {
    protein: Math.round(split(calories, shares, 'protein')),
    carbs: Math.round(split(calories, shares, 'carbs')),
    fat: Math.round(split(calories, shares, 'fat')),
  };
}

/** Not rounded. */
export const fallbackTarget = (calories: number, macro: Macro): number => split(calories, fallbackShares, macro);

/** Too little protein is bad, and too much of the rest; undefined where there is nothing to judge. */
export function macroColor(macro: Macro, amount: number, target: number): string | undefined {
  if (!(target > 0 && amount > 0)) return undefined;
  const ratio = amount / target;
  if (macro === 'protein') {
    return ratio >= 0.8 ? judgementColors.good : ratio >= 0.6 ? judgementColors.fair : judgementColors.poor;
  }
  return ratio <= 1.1 ? judgementColors.good : ratio <= 1.3 ? judgementColors.fair : judgementColors.poor;
}
