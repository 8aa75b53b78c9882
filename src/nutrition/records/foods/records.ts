import { given, list, maybe, needed, number, type Of, optional, orNull, record, text } from '@/core/api/shapes';

/** One food with its nutrients per 100 g. */
export type FoodCompositionEntry = Of<typeof FoodCompositionEntry>;
export const FoodCompositionEntry = record({
  ciqual_code: given<number | string>(),
  name_fr: needed(text),
  group_name: maybe(text),
  energy_kcal: orNull(number),
  proteins_g: orNull(number),
  carbs_g: orNull(number),
  fat_g: orNull(number),
  fiber_g: orNull(number),
  iron_mg: orNull(number),
  calcium_mg: orNull(number),
  magnesium_mg: orNull(number),
  zinc_mg: orNull(number),
  potassium_mg: orNull(number),
  vitb6_mg: orNull(number),
  vitd_mcg: orNull(number),
  vitb12_mcg: orNull(number),
  folates_mcg: orNull(number),
});

/** Names of foods, or words in them. */
export type FoodBadgeGuide = Of<typeof FoodBadgeGuide>;
export const FoodBadgeGuide = record({
  favor: optional(list(text)),
  moderate: optional(list(text)),
  avoid: optional(list(text)),
});
