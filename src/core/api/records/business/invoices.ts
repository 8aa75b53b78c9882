/**
 * Types an invoice document and its notes; the total can be null, so it needs a check before any
 * sum.
 */
export interface InvoiceDocument {
  id: number;
  /** "pending_review", "integrated", "email_only" or "rejected". */
  status: string;
  manual_designation?: string | null;
  document_number?: string | null;
  issue_date?: string | null;
  created_at: string;
  total_ttc: number | null;
  currency?: string | null;
  receipt_tag?: string | null;
  issuer_name?: string | null;
  invoice_number?: string | null;
  attachment_url?: string | null;
}

/**
 * The id is optional, so it cannot be relied on to tell two notes apart.
 */
export interface InvoiceNote {
  id?: number;
  body: string;
  created_at: string;
}
