/*
 * Lists invoice documents, reads, approves or rejects one, handles its notes, and takes in
 * receipts. A receipt arrives in one of two ways at the same `manual` path: as JSON with the
 * address of an attachment, or as a form with the photo itself. The shapes mark the documents and
 * notes as possibly absent, so callers have to check before using them.
 */
import { appendFile } from '@/platform/files/formFile';
import type { PickedFile } from '@/platform/files/formFile.types';
import { onlyGiven, percentEncoded, withQuery } from './query';
import { InvoiceDocument, InvoiceNote } from './records/invoices';
import { json, request } from './request';
import { list, maybe, optional, record } from './shapes';

const INVOICES = '/admin/mini-apps/invoices/documents';

export const invoices = {
  listInvoices: (token: string) => request(INVOICES, {}, token, record({ documents: optional(list(InvoiceDocument)) })),
  /** Several statuses are joined by commas. */
  listInvoicesFiltered: (token: string, status?: string) =>
    request(
      withQuery(INVOICES, percentEncoded(onlyGiven({ status }))),
      {},
      token,
      record({ documents: optional(list(InvoiceDocument)) }),
    ),
  getInvoice: (token: string, documentId: number) =>
    request(`${INVOICES}/${documentId}`, {}, token, record({ document: maybe(InvoiceDocument) })),
  // The document in the answer is optional; without it, the new state has to be read again through
  // `getInvoice`.
  approveInvoice: (token: string, documentId: number) =>
    request(
      `${INVOICES}/${documentId}/approve`,
      { method: 'POST' },
      token,
      record({ document: optional(InvoiceDocument) }),
    ),
  rejectInvoice: (token: string, documentId: number) =>
    request(
      `${INVOICES}/${documentId}/reject`,
      { method: 'POST' },
      token,
      record({ document: optional(InvoiceDocument) }),
    ),
  getInvoiceNotes: (token: string, documentId: number) =>
    request(`${INVOICES}/${documentId}/notes`, {}, token, record({ notes: optional(list(InvoiceNote)) })),
  addInvoiceNote: (token: string, documentId: number, body: string) =>
    request(`${INVOICES}/${documentId}/notes`, json('POST', { body }), token, record({ note: optional(InvoiceNote) })),
  submitReceipt: (token: string, receipt: { attachmentUrl: string; designation: string }) =>
    request(`${INVOICES}/manual`, json('POST', receipt), token),
  async uploadReceiptPhoto(token: string, file: PickedFile, designation = '') {
    const form = new FormData();
    // The file has to be in the form before the request starts, hence the await; if appending
    // fails, nothing is sent.
    await appendFile(form, 'photo', file);
    // A designation of blanks alone adds no field, and " Taxi " is sent as "Taxi".
    if (designation.trim()) form.append('designation', designation.trim());
    return request(`${INVOICES}/manual`, { method: 'POST', body: form }, token);
  },
};
