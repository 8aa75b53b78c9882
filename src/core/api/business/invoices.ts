/*
 * Lists and opens invoices, approves or rejects them, keeps notes on them and hands in receipts.
 * Most calls send JSON or no body; the receipt photo goes as a form that must be complete before
 * it is sent.
 */
import { appendFile } from '@/platform/files/formFile';
import type { PickedFile } from '@/platform/files/formFile.types';
import { onlyGiven, percentEncoded, withQuery } from '../query';
import type { InvoiceDocument, InvoiceNote } from '../records/business/invoices';
import { json, request } from '../request';

const INVOICES = '/admin/mini-apps/invoices/documents';

export const invoices = {
  listInvoices: (token: string) => request<{ documents?: InvoiceDocument[] }>(INVOICES, {}, token),
  /** Several statuses are joined by commas. */
  listInvoicesFiltered: (token: string, status?: string) =>
    request<{ documents?: InvoiceDocument[] }>(
      withQuery(INVOICES, percentEncoded(onlyGiven({ status }))),
      {},
      token,
    ),
  getInvoice: (token: string, documentId: number) =>
    request<{ document: InvoiceDocument }>(`${INVOICES}/${documentId}`, {}, token),
  // The document may be missing from the answer, here and in `rejectInvoice`, so the caller needs
  // another way to learn the new state, such as `getInvoice`.
  approveInvoice: (token: string, documentId: number) =>
    request<{ document?: InvoiceDocument }>(`${INVOICES}/${documentId}/approve`, { method: 'POST' }, token),
  rejectInvoice: (token: string, documentId: number) =>
    request<{ document?: InvoiceDocument }>(`${INVOICES}/${documentId}/reject`, { method: 'POST' }, token),
  getInvoiceNotes: (token: string, documentId: number) =>
    request<{ notes?: InvoiceNote[] }>(`${INVOICES}/${documentId}/notes`, {}, token),
  addInvoiceNote: (token: string, documentId: number, body: string) =>
    request<{ note?: InvoiceNote }>(`${INVOICES}/${documentId}/notes`, json('POST', { body }), token),
  // Expects an attachment that already has an address; use `uploadReceiptPhoto` for a file still
  // on the device.
  submitReceipt: (token: string, receipt: { attachmentUrl: string; designation: string }) =>
    request(`${INVOICES}/manual`, json('POST', receipt), token),
  async uploadReceiptPhoto(token: string, file: PickedFile, designation = '') {
    const form = new FormData();
    // The request must not start before the photo has been appended.
    await appendFile(form, 'photo', file);
    // Trimmed for the test and for the value: "  " is left out, " Hotel " becomes "Hotel".
    if (designation.trim()) form.append('designation', designation.trim());
    return request(`${INVOICES}/manual`, { method: 'POST', body: form }, token);
  },
};
