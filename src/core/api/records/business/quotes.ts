/*
 * Types a quote at two depths: the row shown in a list, and the detail that extends it with client
 * data, totals and lines. The added fields are all optional, so a list row also fits
 * `QuoteDetail`, and missing `lines` do not mean that the quote is empty.
 */
import type { Amount } from '../amount';

export interface QuoteLine {
  id: number;
  description: string;
  quantity: Amount;
  unit_price_ht: Amount;
  discount_pct: Amount | null;
  line_total_ht: Amount;
}

export interface Quote {
  id: number;
  quote_number: string;
  client_name: string;
  /** "draft", "sent", "accepted", "refused" or "expired". */
  status: string;
  total_ttc: Amount | null;
  currency?: string | null;
  issue_date?: string | null;
  valid_until?: string | null;
}

/** What the answer about one quote adds to its list row. */
export interface QuoteDetail extends Quote {
  client_email?: string | null;
  client_phone?: string | null;
  client_address?: string | null;
  language?: string | null;
  sent_at?: string | null;
  accepted_at?: string | null;
  refused_at?: string | null;
  subtotal_ht?: Amount | null;
  discount_pct?: Amount | null;
  total_ht?: Amount | null;
  total_tax?: Amount | null;
  intro_text?: string | null;
  lines?: QuoteLine[];
}
