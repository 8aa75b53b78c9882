/*
 * Types an accounting document and its lines.
 */
import type { Amount } from '../amount';

/**
 * A line may come with a description, a label, both or neither, so showing its text needs a
 * fallback.
 */
export interface ErpDocumentLine {
  description?: string | null;
  label?: string | null;
  quantity: number | null;
  total_ht: Amount | null;
}

export interface ErpDocument {
  id: number;
  display_number?: string | null;
  type: string;
  status: string;
  customer_name?: string | null;
  issued_at?: string | null;
  total_ht?: Amount | null;
  total_ttc: Amount | null;
  tax_rate?: Amount | null;
  customer_tax_id?: string | null;
  allocation_number?: string | null;
  /** Only in the answer about one document. */
  lines?: ErpDocumentLine[];
}
