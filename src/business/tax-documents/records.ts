/*
 * Describes a tax document and its lines, with the types derived from the records. Much of a
 * document may be missing, so the helpers in taxDocuments supply the fallbacks for titles and
 * amounts.
 */
import { amount, given, id, list, maybe, number, type Of, optional, orNull, record, text } from '@/core/api/shapes';

export type ErpDocumentLine = Of<typeof ErpDocumentLine>;
export const ErpDocumentLine = record({
  description: maybe(text),
  label: maybe(text),
  quantity: orNull(number),
  total_ht: orNull(amount),
});

export type ErpDocument = Of<typeof ErpDocument>;
/**
 * Amounts may be numbers or texts: convert them with Number before any arithmetic or comparison.
 */
export const ErpDocument = record({
  id,
  display_number: maybe(text),
  type: text,
  status: text,
  customer_name: maybe(text),
  issued_at: maybe(text),
  total_ht: maybe(amount),
  total_ttc: orNull(amount),
  tax_rate: maybe(amount),
  customer_tax_id: maybe(given<string>()),
  allocation_number: maybe(text),
  /** Only in the answer about one document. */
  lines: optional(list(ErpDocumentLine)),
});
