import { flag, given, type Of, record, text } from '@/core/api/shapes';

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
