import { id, maybe, type Of, optional, record, text } from '@/core/api/shapes';

export type HelpdeskTicketRecord = Of<typeof HelpdeskTicketRecord>;
export const HelpdeskTicketRecord = record({
  id,
  subject: maybe(text),
  status: text,
  priority: text,
  description: maybe(text),
  created_at: text,
});

export type HelpdeskActivity = Of<typeof HelpdeskActivity>;
export const HelpdeskActivity = record({
  id: optional(id),
  /** Missing, empty or "internal_note" for the company's own notes. */
  channel: maybe(text),
  body: maybe(text),
  content: maybe(text),
  note: maybe(text),
  event_type: maybe(text),
  created_at: maybe(text),
  occurred_at: maybe(text),
});
