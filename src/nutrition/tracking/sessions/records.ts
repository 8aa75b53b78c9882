import { amount, id, maybe, number, type Of, record, text } from '@/core/api/shapes';

export type NutritionSession = Of<typeof NutritionSession>;
export const NutritionSession = record({
  id,
  title: maybe(text),
  goal: text,
  start_date: text,
  /** "active", "completed" or "abandoned". */
  status: text,
  target_weight_kg: maybe(amount),
  daily_calories: maybe(number),
  target_date: maybe(text),
});
