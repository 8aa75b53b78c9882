import { flag, given, id, list, maybe, type Of, optional, record, text, word } from '@/core/api/shapes';
import { DietPlanDetail } from '../plan/records';

export type BloodMarker = Of<typeof BloodMarker>;
export const BloodMarker = record({
  name: text,
  /** A number, or what a laboratory writes in its place: "<5". */
  value: given<number | string>(),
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
