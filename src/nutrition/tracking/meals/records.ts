import {
  amount,
  byName,
  given,
  id,
  list,
  maybe,
  number,
  type Of,
  optional,
  orNull,
  record,
  text,
} from '@/core/api/shapes';

export type MealEntry = Of<typeof MealEntry>;
export const MealEntry = record({
  id,
  meal_type: text,
  description: text,
  /** Null until the analysis has produced a value. */
  calories: orNull(number),
  protein_g: orNull(amount),
  carbs_g: orNull(amount),
  fat_g: orNull(amount),
  photo_url: maybe(text),
  /** "processing" or "done"; anything else for an analysis that never ran or was left unfinished. */
  analysis_status: maybe(text),
  /** An object, or its JSON text. */
  ai_analysis: maybe(given<{ feedback?: string } | string>()),
});

export type NutritionLabelReading = Of<typeof NutritionLabelReading>;
export const NutritionLabelReading = record({
  name: text,
  per100g: record({ calories: number, protein: number, carbs: number, fat: number, fiber: optional(number) }),
  totalWeightG: maybe(number),
});

export type QuickDrinkEntry = Of<typeof QuickDrinkEntry>;
export const QuickDrinkEntry = record({
  id,
  drink_type: text,
});

export type DayDrinks = Of<typeof DayDrinks>;
export const DayDrinks = record({
  entries: optional(list(QuickDrinkEntry)),
  /** In cl; only their sum is known to mean anything. */
  totals: optional(byName(number)),
});
