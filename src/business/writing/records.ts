import { anyId, flag, type Of, record, text } from '@/core/api/shapes';

export type CopyBrief = Of<typeof CopyBrief>;
export const CopyBrief = record({
  content_type: text,
  brief: text,
  tone: text,
  language: text,
  length_pref: text,
});

export type CopyGeneration = Of<typeof CopyGeneration>;
export const CopyGeneration = record({
  ...CopyBrief.fields,
  id: anyId,
  generated_text: text,
});

/** What every generation and every chatbot reply is told about the company. */
export type AiBrandVoice = Of<typeof AiBrandVoice>;
export const AiBrandVoice = record({
  company_name: text,
  sector: text,
  description: text,
  default_tone: text,
  default_language: text,
  avoid_words: text,
  user_role: text,
  target_audience: text,
  products_services: text,
  work_context: text,
  ai_context_prompt: text,
  use_context_prompt: flag,
});
