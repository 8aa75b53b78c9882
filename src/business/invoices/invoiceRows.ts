import type { InvoiceDocument } from '@/core/api/records/invoices';

export const INVOICE_TABS = {
  integrated: { label: 'invoicesList.tabIntegrated', status: 'integrated,email_only', color: '#10B981' },
  rejected: { label: 'invoicesList.tabRejected', status: 'rejected', color: '#EF4444' },
} as const;

export type InvoiceTab = keyof typeof INVOICE_TABS;

export const AWAITING_REVIEW = 'pending_review';

export const invoiceTitle = ({ manual_designation, document_number }: InvoiceDocument): string =>
  manual_designation || document_number || '—';

/** As the service gives it: no rounding, no grouping. */
export const invoiceAmount = ({ total_ttc, currency }: InvoiceDocument): string =>
  total_ttc === null || total_ttc === undefined ? '' : `${total_ttc} ${currency ?? ''}`.trimEnd();

export function invoiceDetail(invoice: InvoiceDocument): string {
  const day = invoice.issue_date || (invoice.created_at ?? '').slice(0, 10);
  return [day, invoiceAmount(invoice)].filter(Boolean).join('  ·  ');
}
