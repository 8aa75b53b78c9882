import type { Amount } from './amount';

export interface VoiceInsights {
  potential_deficiencies?: string[];
  health_concerns?: string[];
}

/** Nothing of it is certain: somebody who never saved a profile has none of these fields. */
export type NutritionProfile = {
  [Field in keyof ProfileFields]?: ProfileFields[Field] | null;
};

interface ProfileFields {
  birth_year: number;
  gender: string;
  height_cm: Amount;
  weight_kg: Amount;
  waist_cm: Amount;
  daily_calories: number;
  activity_level: string;
  dietary_tags: string[];
  /** Kept as the service gives it. */
  allergies: unknown;
  allergens: string[];
  notify_nutrition: boolean;
  weigh_time_preference: string;
  progressive_goal_enabled: boolean;
  progressive_achievements_public: boolean;
  /** Weeks, although the name says days. */
  progressive_streak_days: number;
  progressive_goal_achieved_at: string;
  voice_memoir: string;
  voice_memoir_at: string;
  voice_insights: VoiceInsights;
  target_weight_kg: Amount;
  daily_protein_g: Amount;
  daily_carbs_g: Amount;
  daily_fat_g: Amount;
  goal: string;
  onboarded_at: string;
  /** Set while a human coach follows the user. */
  coach_admin_id: number | string;
}

export interface DayTotals {
  calories_total?: Amount | null;
  protein_total?: Amount | null;
  carbs_total?: Amount | null;
  fat_total?: Amount | null;
}

export interface DayStats extends DayTotals {
  meal_count?: number;
  has_pending?: boolean;
  ciqual_matched_count?: number;
  iron_mg_total?: Amount | null;
  calcium_mg_total?: Amount | null;
  magnesium_mg_total?: Amount | null;
  zinc_mg_total?: Amount | null;
  vitd_mcg_total?: Amount | null;
  vitb12_mcg_total?: Amount | null;
}

export interface GlycemicSummary {
  avg_glycemic_index?: Amount | null;
  total_glycemic_load?: Amount | null;
  avg_insulin_index?: Amount | null;
  homa_ir?: Amount | null;
  homa_ir_status?: string | null;
  tyg_index?: Amount | null;
  tyg_status?: string | null;
  /** From -10 to +10. */
  avg_anti_inflammatory?: Amount | null;
}

export interface PaceInfo {
  target_weight_kg: Amount;
  daily_deficit_kcal: Amount;
  kg_to_lose: Amount;
  days_remaining: number;
  target_date: string;
  unsafe: boolean;
  warning: string | null;
}

export interface NutritionDashboard {
  profile?: NutritionProfile | null;
  today_stats?: DayStats | null;
  glycemic_summary?: GlycemicSummary | null;
  today_calories_burned?: Amount | null;
  today_sleep_hours?: Amount | null;
  today_activities?: ActivityEntry[] | null;
  recent_check_ins?: { id: number; check_in_date: string; weight_kg: Amount | null }[] | null;
  unread_messages?: number | null;
  unread_coach_notes?: number | null;
  pace_info?: PaceInfo | null;
  needs_weekly_weight?: boolean | null;
  active_program?: { id: number; title: string } | null;
  blood_check_popup?: { show: boolean; weight_lost: Amount } | null;
}

export interface CroquettesSummary {
  total: number;
  history?: { date: string; gain: number }[];
}

export interface NutritionTosStatus {
  needs_acceptance: boolean;
  onboarding_dismissed: boolean;
}

export interface NutritionTerms {
  /** Sent back as it came. */
  version: number | string;
  effective_date: string;
  content_text: string;
}

export interface NutritionRoom {
  id: number;
  flight_number: string;
  flight_date: string;
  context_type: string;
}

export interface MealEntry {
  id: number;
  meal_type: string;
  description: string;
  /** Null until the analysis has produced a value. */
  calories: number | null;
  protein_g: Amount | null;
  carbs_g: Amount | null;
  fat_g: Amount | null;
  photo_url?: string | null;
  /** "processing" or "done"; anything else for an analysis that never ran or was left unfinished. */
  analysis_status?: string | null;
  /** An object, or its JSON text. */
  ai_analysis?: { feedback?: string } | string | null;
}

export interface NutritionLabelReading {
  name: string;
  per100g: { calories: number; protein: number; carbs: number; fat: number; fiber?: number };
  totalWeightG?: number | null;
}

export interface QuickDrinkEntry {
  id: number;
  drink_type: string;
}

export interface DayDrinks {
  entries?: QuickDrinkEntry[];
  /** In cl; only their sum is known to mean anything. */
  totals?: Record<string, number>;
}

/** The fields that the check-in form writes; `check_in_date` decides whether one is created or replaced. */
export interface DailyCheckIn {
  check_in_date: string;
  weight_kg?: Amount | null;
  energy_level?: number | null;
  steps_range?: string | null;
  quick_sport_types?: string[] | null;
  morning_drink_taken?: boolean | null;
  sleep_hours?: Amount | null;
  notes?: string | null;
  mood_level?: number | null;
}

export interface ActivityFields {
  activity_type: string;
  duration_minutes: number;
  activity_date: string;
  notes?: string | null;
}

export interface ActivityEntry extends ActivityFields {
  id: number;
  /** "pedometer" for walking recorded by the step counter. */
  source?: string | null;
  ai_feedback?: string | null;
}

export interface NutritionStatsReport {
  days_requested: number;
  days_with_data: number;
  summary?: {
    total_meals: number;
    avg_calories: Amount | null;
    avg_protein: Amount | null;
    avg_carbs: Amount | null;
    avg_fat: Amount | null;
  };
  daily?: (DayTotals & { day: string })[];
  check_ins?: Pick<DailyCheckIn, 'check_in_date' | 'weight_kg' | 'energy_level' | 'mood_level'>[];
  ultra_processed_pct?: Amount | null;
  nutri_score_distribution?: Partial<Record<'a' | 'b' | 'c' | 'd' | 'e', number>> | null;
}

export interface WeeklyAnalysis {
  /** "A" to "D". */
  week_grade?: string;
  motivation_message?: string;
  highlights?: string[];
  concerns?: string[];
  weight_trend?: string;
  calorie_analysis?: string;
  activity_analysis?: string;
  sleep_energy_analysis?: string;
  next_week_plan?: {
    nutrition_goal?: string;
    calorie_target?: number;
    activity_goal?: string;
    focus_foods?: string[];
    foods_to_reduce?: string[];
    daily_tips?: string[];
  };
}

export interface NutritionSession {
  id: number;
  title?: string | null;
  goal: string;
  start_date: string;
  /** "active", "completed" or "abandoned". */
  status: string;
  target_weight_kg?: Amount | null;
  daily_calories?: number | null;
  target_date?: string | null;
}
