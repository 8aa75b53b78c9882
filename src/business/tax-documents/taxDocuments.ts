/*
 * Turns the raw fields of a tax document into what the list and detail screens show: labels,
 * colours, titles and amounts. Each lookup has a fallback, so an unknown type or a missing number
 * still gives a text.
 */
import type { Amount } from '@/core/api/records/amount';
import type { ErpDocument, ErpDocumentLine } from './records';

const TYPE_LABELS: Record<string, string> = {
  tax_invoice: 'חשבונית מס',
  receipt: 'קבלה',
  tax_invoice_receipt: 'חשבונית מס קבלה',
  credit_note: 'זיכוי',
  proforma: 'חשבונית עסקה',
  delivery_note: 'תעודת משלוח',
};

const STATUS_COLORS: Record<string, string> = {
  draft: '#6b7280',
  issued: '#2563eb',
  cancelled: '#ef4444',
  pending: '#f59e0b',
};

export const typeLabel = (type: string): string => (Object.hasOwn(TYPE_LABELS, type) ? TYPE_LABELS[type]! : type);
export const statusColor = (status: string, other: string): string =>
  Object.hasOwn(STATUS_COLORS, status) ? STATUS_COLORS[status]! : other;

/**
 * An empty number falls back as a missing one does: id 12 gives "#12".
 */
export const documentTitle = ({ display_number, id }: ErpDocument): string => display_number || `#${id}`;
export const lineTitle = ({ description, label }: ErpDocumentLine, index: number): string =>
  description || label || `Ligne ${index + 1}`;

export const shekels = (amount: Amount | null | undefined): string => `₪${Number(amount ?? 0).toFixed(2)}`;

/** The totals of a document, in their order. The tax is a difference, so without the full amount there is none. */
export function totals({ total_ht, total_ttc, tax_rate }: ErpDocument): [label: string, amount: string][] {
  // The rate decides whether a tax row appears and what its label says, but not its amount. With
  // 100 before tax and 117 in full, the row shows 117 - 100 = ₪17.00 whatever the rate is.
  const rate = Number(tax_rate ?? 0);
  const isTaxed = rate > 0 && total_ttc !== null && total_ttc !== undefined;
  return [
    ['Sous-total HT', shekels(total_ht)],
    ...(isTaxed ? [[`TVA (${rate}%)`, shekels(Number(total_ttc) - Number(total_ht ?? 0))] as [string, string]] : []),
    ['Total TTC', shekels(total_ttc)],
  ];
}
