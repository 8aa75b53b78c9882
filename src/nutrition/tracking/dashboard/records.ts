import { amount, flag, given, id, list, maybe, number, type Of, optional, orNull, record, text } from '@/core/api/shapes';
import { NutritionProfile } from '../../records/profile/records';
import { DayStats } from '../stats/records';

export type GlycemicSummary = Of<typeof GlycemicSummary>;
export const GlycemicSummary = record({
  avg_glycemic_index: maybe(amount),
  total_glycemic_load: maybe(amount),
  avg_insulin_index: maybe(amount),
  homa_ir: maybe(amount),
  homa_ir_status: maybe(text),
  tyg_index: maybe(amount),
  tyg_status: maybe(text),
  /** From -10 to +10. */
  avg_anti_inflammatory: maybe(amount),
});

export type PaceInfo = Of<typeof PaceInfo>;
export const PaceInfo = record({
  target_weight_kg: amount,
  daily_deficit_kcal: amount,
  kg_to_lose: amount,
  days_remaining: number,
  target_date: text,
  unsafe: flag,
  warning: orNull(text),
});

export type NutritionDashboard = Of<typeof NutritionDashboard>;
export const NutritionDashboard = record({
  profile: maybe(NutritionProfile),
  today_stats: maybe(DayStats),
  glycemic_summary: maybe(GlycemicSummary),
  today_calories_burned: maybe(amount),
  today_sleep_hours: maybe(amount),
  /** Only counted. */
  today_activities: maybe(list(given<unknown>())),
  recent_check_ins: maybe(list(record({ id, check_in_date: text, weight_kg: orNull(amount) }))),
  unread_messages: maybe(number),
  unread_coach_notes: maybe(number),
  pace_info: maybe(PaceInfo),
  needs_weekly_weight: maybe(flag),
  active_program: maybe(record({ id, title: text })),
  blood_check_popup: maybe(record({ show: flag, weight_lost: amount })),
});

export type CroquettesSummary = Of<typeof CroquettesSummary>;
export const CroquettesSummary = record({
  total: number,
  history: optional(list(record({ date: text, gain: number }))),
});

export type NutritionRoom = Of<typeof NutritionRoom>;
export const NutritionRoom = record({
  id,
  flight_number: text,
  flight_date: text,
  context_type: text,
});
