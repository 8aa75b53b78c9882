import { amount, flag, given, list, maybe, number, type Of, optional, record, text } from '@/core/api/shapes';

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
