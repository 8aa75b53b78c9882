import { amount, id, list, maybe, type Of, optional, orNull, record, text } from '@/core/api/shapes';

export type QuoteLine = Of<typeof QuoteLine>;
export const QuoteLine = record({
  id,
  description: text,
  quantity: amount,
  unit_price_ht: amount,
  discount_pct: orNull(amount),
  line_total_ht: amount,
});

export type Quote = Of<typeof Quote>;
export const Quote = record({
  id,
  quote_number: text,
  client_name: text,
  /** "draft", "sent", "accepted", "refused" or "expired". */
  status: text,
  total_ttc: orNull(amount),
  currency: maybe(text),
  issue_date: maybe(text),
  valid_until: maybe(text),
});

/** What the answer about one quote adds to its list row. */
export type QuoteDetail = Of<typeof QuoteDetail>;
export const QuoteDetail = record({
  ...Quote.fields,
  client_email: maybe(text),
  client_phone: maybe(text),
  client_address: maybe(text),
  language: maybe(text),
  sent_at: maybe(text),
  accepted_at: maybe(text),
  refused_at: maybe(text),
  subtotal_ht: maybe(amount),
  discount_pct: maybe(amount),
  total_ht: maybe(amount),
  total_tax: maybe(amount),
  intro_text: maybe(text),
  lines: optional(list(QuoteLine)),
});
