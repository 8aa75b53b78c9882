/*
 * Declares the user's health data: blood tests, body photos, drinks, supplements and declared
 * deficiencies, with advice and diet plans beside them. A `BloodAnalysis` gathers the smaller
 * records above it, from the markers to the food guide and the diet plan, and its extraction
 * status tells how far the analysis got. Those parts can be absent, since a test can exist before
 * its analysis is done. The order matters: each record is built when the module loads, so the
 * parts have to stand above the whole.
 */
import {
  byName,
  count,
  flag,
  given,
  id,
  list,
  maybe,
  needed,
  number,
  optional,
  record,
  text,
  textId,
  word,
  type Of,
} from '../shapes';

export type BloodMarker = Of<typeof BloodMarker>;
/**
 * A marker can come without a status, which is not the same as "normal".
 */
export const BloodMarker = record({
  name: text,
  value: number,
  unit: text,
  status: maybe(word<'normal' | 'low' | 'high'>()),
});

export type DietaryRecommendation = Of<typeof DietaryRecommendation>;
export const DietaryRecommendation = record({
  marker: text,
  status: text,
  advice: text,
});

type FoodGuideItem = Of<typeof FoodGuideItem>;
const FoodGuideItem = record({
  food: text,
  emoji: maybe(text),
  reason: maybe(text),
});

export type FoodGuide = Of<typeof FoodGuide>;
export const FoodGuide = record({
  summary: maybe(text),
  eat_freely: optional(list(FoodGuideItem)),
  eat_moderately: optional(list(FoodGuideItem)),
  avoid: optional(list(FoodGuideItem)),
});

/**
 * An item is either a bare name or an object, so a reader has to test `typeof item === 'string'`
 * before it looks at `food`: "lentils" and { food: "lentils" } name the same food.
 */
export type WeeklyFoodItem = string | { emoji?: string | null; food: string; note?: string | null };

export type WeeklyFoods = Of<typeof WeeklyFoods>;
export const WeeklyFoods = record({
  eat_daily: optional(list(given<WeeklyFoodItem>())),
  eat_weekly: optional(list(given<WeeklyFoodItem>())),
  limit: optional(list(given<WeeklyFoodItem>())),
});

/** The meals of one day as texts. Plans of a blood test say "snack", the others "snacks". */
export type ExampleDay = Of<typeof ExampleDay>;
export const ExampleDay = record({
  breakfast: optional(text),
  lunch: optional(text),
  dinner: optional(text),
  snack: optional(text),
  snacks: optional(text),
});

/** One diet without weeks. */
export type DietPlanDetail = Of<typeof DietPlanDetail>;
/**
 * `rotation` is false or missing here and true in `DietRotationPlan`, so testing it tells the two
 * apart where a generated plan may be either.
 */
export const DietPlanDetail = record({
  rotation: optional(given<false>()),
  diet_name: optional(text),
  overview: optional(text),
  key_principles: optional(list(text)),
  /** By weekday: "monday". */
  example_days: optional(byName(ExampleDay)),
  weekly_foods: optional(WeeklyFoods),
  tips: optional(list(text)),
});

export type BloodAnalysis = Of<typeof BloodAnalysis>;
export const BloodAnalysis = record({
  id,
  sample_date: maybe(text),
  created_at: text,
  /** "pending", "processing", "done" or "failed"; anything else for a test that is not analysed. */
  extraction_status: maybe(text),
  lab_name: maybe(text),
  markers: optional(list(BloodMarker)),
  ai_summary: maybe(text),
  dietary_recommendations: optional(list(DietaryRecommendation)),
  needs_medical_review: optional(flag),
  disclaimer: maybe(text),
  food_guide: maybe(FoodGuide),
  diet_plan: maybe(DietPlanDetail),
});

/**
 * Shared by fat zones and muscle groups, which each add their own name field: `zone` for the
 * first, `group` for the second.
 */
const BodyZone = record({ level: text, note: maybe(text) });

export type BodyAnalysis = Of<typeof BodyAnalysis>;
/**
 * Every field is optional, so even a finished analysis can leave out any part, and each needs its
 * own check before it is shown.
 */
export const BodyAnalysis = record({
  body_type: optional(text),
  overall_impression: optional(text),
  strengths: optional(list(text)),
  fat_zones: optional(list(record({ ...BodyZone.fields, zone: text }))),
  muscle_assessment: optional(list(record({ ...BodyZone.fields, group: text }))),
  posture_notes: optional(text),
  areas_to_work: optional(list(text)),
  nutrition_implications: optional(text),
  recommended_macros_adjustment: optional(record({ note: optional(text) })),
  evolution: optional(text),
  weekly_goal_suggestion: optional(text),
  motivation: optional(text),
});

export type BodyPhotoSession = Of<typeof BodyPhotoSession>;
export const BodyPhotoSession = record({
  id,
  taken_at: text,
  /** "waiting_side", "pending", "processing", "done" or "failed". */
  analysis_status: text,
  ai_analysis: maybe(BodyAnalysis),
});

export type NaturalDrink = Of<typeof NaturalDrink>;
export const NaturalDrink = record({
  slug: textId,
  name: text,
  description: maybe(text),
  timing: text,
  benefits: list(text),
  ingredients: list(text),
  preparation: maybe(text),
  is_selected: flag,
});

export type Supplement = Of<typeof Supplement>;
/**
 * `typical_dose` can be a range, and Number("500-1000") gives NaN, so it cannot be used in a
 * calculation without a check first.
 */
export const Supplement = record({
  key: textId,
  name: needed(text),
  emoji: text,
  category: text,
  /** "recommended", "contraindicated" or anything neutral. */
  status: text,
  urgency: number,
  today_count: count,
  /** A number or words: "500-1000". */
  typical_dose: given<number | string>(),
  unit: text,
  benefits: text,
  note: maybe(text),
});

export type DeficiencyDeclaration = Of<typeof DeficiencyDeclaration>;
export const DeficiencyDeclaration = record({
  declared_deficiencies: optional(list(text)),
  deficiency_doctor_name: maybe(text),
  deficiency_doctor_email: maybe(text),
  deficiency_doctor_phone: maybe(text),
  deficiency_doctor_address: maybe(text),
  doctor_notes: maybe(text),
  /** The declaration is active once this is set. */
  deficiency_declaration_accepted_at: maybe(text),
  deficiency_source: maybe(text),
  deficiency_blood_analysis_sample_date: maybe(text),
});

/** The names differ from those that the declaration is read with. */
export interface DeficiencyChanges {
  /**
   * Read back as `declared_deficiencies`; the doctor's contact fields gain the prefix
   * `deficiency_` there, while `doctor_notes` keeps its name.
   */
  deficiencies: string[];
  doctor_name?: string;
  doctor_email?: string;
  doctor_phone?: string;
  doctor_address?: string;
  doctor_notes?: string;
  /**
   * Can only be true or left out, so a refusal cannot be expressed by sending false.
   */
  cgv_accepted?: true;
}

export type DoctorReport = Of<typeof DoctorReport>;
/**
 * The report text is optional, so an answer without one still fits this record.
 */
export const DoctorReport = record({
  report: optional(text),
  generated_at: maybe(text),
  doctor_email: maybe(text),
});
