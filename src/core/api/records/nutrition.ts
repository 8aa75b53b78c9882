/*
 * Describes the nutrition data that the app shares with the service, from the profile and the
 * day's dashboard to meals, drinks, check-ins and statistics. Each shape is a constant that exists
 * at run time, and the type of the same name is derived from it, so editing a field changes both.
 * Larger shapes are assembled from smaller ones by nesting them, spreading their fields or picking
 * some of them. The constants are evaluated from top to bottom, so a shape has to stand above
 * those that use it.
 */
import {
  amount,
  byName,
  flag,
  given,
  id,
  list,
  maybe,
  number,
  optional,
  orNull,
  partial,
  pick,
  record,
  text,
  type Of,
} from '../shapes';

export type VoiceInsights = Of<typeof VoiceInsights>;
export const VoiceInsights = record({
  potential_deficiencies: optional(list(text)),
  health_concerns: optional(list(text)),
});

/** Nothing of it is certain: somebody who never saved a profile has none of these fields. */
export type NutritionProfile = Of<typeof NutritionProfile>;
export const NutritionProfile = record({
  birth_year: maybe(number),
  gender: maybe(text),
  height_cm: maybe(amount),
  weight_kg: maybe(amount),
  waist_cm: maybe(amount),
  daily_calories: maybe(number),
  activity_level: maybe(text),
  dietary_tags: maybe(list(text)),
  /** Kept as the service gives it. */
  allergies: maybe(given<unknown>()),
  allergens: maybe(list(text)),
  notify_nutrition: maybe(flag),
  weigh_time_preference: maybe(text),
  progressive_goal_enabled: maybe(flag),
  progressive_achievements_public: maybe(flag),
  /** Weeks, although the name says days. */
  progressive_streak_days: maybe(number),
  progressive_goal_achieved_at: maybe(text),
  voice_memoir: maybe(text),
  voice_memoir_at: maybe(text),
  voice_insights: maybe(VoiceInsights),
  target_weight_kg: maybe(amount),
  daily_protein_g: maybe(amount),
  daily_carbs_g: maybe(amount),
  daily_fat_g: maybe(amount),
  goal: maybe(text),
  onboarded_at: maybe(text),
  /** Set while a human coach follows the user. */
  coach_admin_id: maybe(given<number | string>()),
});

export type DayTotals = Of<typeof DayTotals>;
/**
 * DayStats and the daily rows of NutritionStatsReport both spread these four fields, so a field
 * added or renamed here changes the dashboard and the report together.
 */
export const DayTotals = record({
  calories_total: maybe(amount),
  protein_total: maybe(amount),
  carbs_total: maybe(amount),
  fat_total: maybe(amount),
});

export type DayStats = Of<typeof DayStats>;
/**
 * The counts and has_pending may be absent, and the sums may be null as well. A missing sum means
 * that nothing is known, which differs from a sum of 0.
 */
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

export type ActivityFields = Of<typeof ActivityFields>;
/**
 * ActivityEntry spreads these fields and adds id, source and ai_feedback, so a change here also
 * reaches the activities on the dashboard.
 */
export const ActivityFields = record({
  activity_type: text,
  duration_minutes: number,
  activity_date: text,
  notes: maybe(text),
});

export type ActivityEntry = Of<typeof ActivityEntry>;
export const ActivityEntry = record({
  ...ActivityFields.fields,
  id,
  /** "pedometer" for walking recorded by the step counter. */
  source: maybe(text),
  ai_feedback: maybe(text),
});

export type NutritionDashboard = Of<typeof NutritionDashboard>;
/**
 * Each section may be missing on its own, so a screen has to test every part separately and can
 * still show the others. The inline records are stricter: a recent check-in has an id and a date,
 * and only its weight may be null.
 */
export const NutritionDashboard = record({
  profile: maybe(NutritionProfile),
  today_stats: maybe(DayStats),
  glycemic_summary: maybe(GlycemicSummary),
  today_calories_burned: maybe(amount),
  today_sleep_hours: maybe(amount),
  today_activities: maybe(list(ActivityEntry)),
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

export type NutritionTosStatus = Of<typeof NutritionTosStatus>;
export const NutritionTosStatus = record({
  needs_acceptance: flag,
  onboarding_dismissed: flag,
});

export type NutritionTerms = Of<typeof NutritionTerms>;
export const NutritionTerms = record({
  /** Sent back as it came. */
  version: given<number | string>(),
  effective_date: text,
  content_text: text,
});

export type NutritionRoom = Of<typeof NutritionRoom>;
export const NutritionRoom = record({
  id,
  flight_number: text,
  flight_date: text,
  context_type: text,
});

export type MealEntry = Of<typeof MealEntry>;
/**
 * A nutrient that is null is unknown, not 0, and a sum over meals has to treat the two
 * differently. Because ai_analysis comes in two forms, a reader first tests for a string and
 * parses it, and only then looks for feedback, which may itself be absent.
 */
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
/**
 * The values in per100g refer to 100 g, not to the package. With 80 calories there and a
 * totalWeightG of 250, the package has 80 × 250 / 100 = 200; without a weight this can't be worked
 * out.
 */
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
/**
 * The day's volume is the sum over the values of totals: 50 and 20 under two names make 70 cl.
 * Either field may be absent, so the sum has to start from nothing.
 */
export const DayDrinks = record({
  entries: optional(list(QuickDrinkEntry)),
  /** In cl; only their sum is known to mean anything. */
  totals: optional(byName(number)),
});

/** The fields that the check-in form writes; `check_in_date` decides whether one is created or replaced. */
export type DailyCheckIn = Of<typeof DailyCheckIn>;
/**
 * Only check_in_date is required. NutritionStatsReport picks four of these fields by name, so a
 * renamed field has to be renamed there as well.
 */
export const DailyCheckIn = record({
  check_in_date: text,
  weight_kg: maybe(amount),
  energy_level: maybe(number),
  steps_range: maybe(text),
  quick_sport_types: maybe(list(text)),
  morning_drink_taken: maybe(flag),
  sleep_hours: maybe(amount),
  notes: maybe(text),
  mood_level: maybe(number),
});

export type NutritionStatsReport = Of<typeof NutritionStatsReport>;
/**
 * summary, daily and check_ins may each be absent, which can leave little more than the two day
 * counts. The grade distribution is partial: a letter may be left out, so a chart has to supply
 * its own value for it.
 */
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
/**
 * Everything is optional on both levels, so a reader tests next_week_plan first and then the field
 * inside it.
 */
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
