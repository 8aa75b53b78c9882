/*
 * Describes an invoice and a note as values that exist at run time. The type of the same name is
 * derived from each, so a field edited in the shape changes in the type too.
 */
import { id, maybe, number, type Of, optional, orNull, record, text } from '../shapes';

export type InvoiceDocument = Of<typeof InvoiceDocument>;
export const InvoiceDocument = record({
  id,
  /** "pending_review", "integrated", "email_only" or "rejected". */
  status: text,
  manual_designation: maybe(text),
  document_number: maybe(text),
  issue_date: maybe(text),
  created_at: text,
  total_ttc: orNull(number),
  currency: maybe(text),
  receipt_tag: maybe(text),
  issuer_name: maybe(text),
  invoice_number: maybe(text),
  attachment_url: maybe(text),
});

export type InvoiceNote = Of<typeof InvoiceNote>;
export const InvoiceNote = record({
  id: optional(id),
  body: text,
  created_at: text,
});
