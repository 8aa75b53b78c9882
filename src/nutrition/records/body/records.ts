import { id, list, maybe, type Of, optional, record, text } from '@/core/api/shapes';

const BodyZone = record({ level: text, note: maybe(text) });

export type BodyAnalysis = Of<typeof BodyAnalysis>;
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
