import { flag, id, list, number, type Of, optional, record, text } from '@/core/api/shapes';

export type SequenceStep = Of<typeof SequenceStep>;
export const SequenceStep = record({
  subject: text,
  delay_days: number,
  body_text: text,
});

export type EmailSequence = Of<typeof EmailSequence>;
export const EmailSequence = record({
  id,
  name: text,
  trigger: text,
  is_active: flag,
  /** Only in the list. */
  step_count: optional(number),
  /** Only in the answer about one sequence. */
  steps: optional(list(SequenceStep)),
});
