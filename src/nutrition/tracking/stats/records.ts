import {
  amount,
  flag,
  list,
  maybe,
  number,
  type Of,
  optional,
  orNull,
  partial,
  pick,
  record,
  text,
} from '@/core/api/shapes';
import { DailyCheckIn } from '../checkin/records';

export type DayTotals = Of<typeof DayTotals>;
export const DayTotals = record({
  calories_total: maybe(amount),
  protein_total: maybe(amount),
  carbs_total: maybe(amount),
  fat_total: maybe(amount),
});

export type DayStats = Of<typeof DayStats>;
export const DayStats = record({
  ...DayTotals.fields,
  meal_count: optional(number),
  has_pending: optional(flag),
  ciqual_matched_count: optional(number),
  iron_mg_total: maybe(amount),
  calcium_mg_total: maybe(amount),
  magnesium_mg_total: maybe(amount),
  zinc_mg_total: maybe(amount),
  vitd_mcg_total: maybe(amount),
  vitb12_mcg_total: maybe(amount),
});

export type NutritionStatsReport = Of<typeof NutritionStatsReport>;
export const NutritionStatsReport = record({
  days_requested: number,
  days_with_data: number,
  summary: optional(
    record({
      total_meals: number,
      avg_calories: orNull(amount),
      avg_protein: orNull(amount),
      avg_carbs: orNull(amount),
      avg_fat: orNull(amount),
    }),
  ),
  daily: optional(list(record({ ...DayTotals.fields, day: text }))),
  check_ins: optional(list(pick(DailyCheckIn, 'check_in_date', 'weight_kg', 'energy_level', 'mood_level'))),
  ultra_processed_pct: maybe(amount),
  nutri_score_distribution: maybe(partial(record({ a: number, b: number, c: number, d: number, e: number }))),
});

export type WeeklyAnalysis = Of<typeof WeeklyAnalysis>;
export const WeeklyAnalysis = record({
  /** "A" to "D". */
  week_grade: optional(text),
  motivation_message: optional(text),
  highlights: optional(list(text)),
  concerns: optional(list(text)),
  weight_trend: optional(text),
  calorie_analysis: optional(text),
  activity_analysis: optional(text),
  sleep_energy_analysis: optional(text),
  next_week_plan: optional(
    record({
      nutrition_goal: optional(text),
      calorie_target: optional(number),
      activity_goal: optional(text),
      focus_foods: optional(list(text)),
      foods_to_reduce: optional(list(text)),
      daily_tips: optional(list(text)),
    }),
  ),
});
