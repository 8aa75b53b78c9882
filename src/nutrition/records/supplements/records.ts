import { count, given, maybe, needed, number, type Of, record, text, textId } from '@/core/api/shapes';

export type Supplement = Of<typeof Supplement>;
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
