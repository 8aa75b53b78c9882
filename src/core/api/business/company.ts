/*
 * Gathers the company's requests in separate objects for the accountant link, invoices, the
 * company profile and the back office. Most methods only fill in a path and a body, then return
 * the promise of `request`. The two uploads first build a form and must wait for the file to be
 * appended before they send it. No state is kept, so the order of calls is up to the caller.
 */
import { appendFile } from '@/platform/files/formFile';
import type { PickedFile } from '@/platform/files/formFile.types';
import { API_BASE_URL } from '@/platform/settings';
import { onlyGiven, percentEncoded, withoutEmpties, withQuery } from '../query';
import type {
  AccountantInvitation,
  AccountantRelation,
  CompanyProfile,
  ErpDocument,
  InvoiceDocument,
  InvoiceNote,
} from '../records/business';
import { json, request } from '../request';

const ACCOUNTANT = '/admin/mini-apps/accountant';
const INVOICES = '/admin/mini-apps/invoices/documents';
const PROFILE = '/admin/business-profile';
const ERP = '/admin/mini-apps/erp';

/**
 * Serves both sides of the link: an accountant lists, invites and claims clients, while a client
 * looks up its relation and answers requests. Messages between them hang on a thread id.
 */
export const accountant = {
  listClients: (token: string) => request(`${ACCOUNTANT}/clients`, {}, token),
  inviteClient: (token: string, client: object) => request(`${ACCOUNTANT}/clients`, json('POST', client), token),
  // The key travels in the body, so it doesn't become part of the address.
  claimClient: (token: string, key: string) => request(`${ACCOUNTANT}/clients/claim`, json('POST', { key }), token),
  // `relation` may be null or missing; treat both as no relation.
  myRelation: (token: string) =>
    request<{ relation?: AccountantRelation | null }>(`${ACCOUNTANT}/my-relation`, {}, token),
  pendingRequests: (token: string) =>
    request<{ requests?: AccountantInvitation[] }>(`${ACCOUNTANT}/requests`, {}, token),
  // Takes the id of the request from `pendingRequests`, not that of an accountant or a relation.
  acceptRequest: (token: string, requestId: number) =>
    request(`${ACCOUNTANT}/requests/${requestId}/accept`, { method: 'POST' }, token),
  refuseRequest: (token: string, requestId: number) =>
    request(`${ACCOUNTANT}/requests/${requestId}/refuse`, { method: 'POST' }, token),
  // Reads from the same path that `generateKey` posts to; the method alone tells looking up a key
  // from making one.
  myKey: (token: string) => request(`${ACCOUNTANT}/link`, {}, token),
  generateKey: (token: string) => request(`${ACCOUNTANT}/link`, { method: 'POST' }, token),
  threadMessages: (token: string, threadId: number) =>
    request(`${ACCOUNTANT}/thread/${threadId}/messages`, {}, token),
  sendThreadMessage: (token: string, threadId: number, content: string) =>
    request(`${ACCOUNTANT}/thread/${threadId}/messages`, json('POST', { content }), token),
};

/**
 * Approving and rejecting are separate paths under the invoice, and their answers are typed as the
 * document itself, so a caller can replace its copy without reading it again.
 */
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
  approveInvoice: (token: string, documentId: number) =>
    request<{ document: InvoiceDocument }>(`${INVOICES}/${documentId}/approve`, { method: 'POST' }, token),
  rejectInvoice: (token: string, documentId: number) =>
    request<{ document: InvoiceDocument }>(`${INVOICES}/${documentId}/reject`, { method: 'POST' }, token),
  getInvoiceNotes: (token: string, documentId: number) =>
    request<{ notes?: InvoiceNote[] }>(`${INVOICES}/${documentId}/notes`, {}, token),
  addInvoiceNote: (token: string, documentId: number, body: string) =>
    request<{ note: InvoiceNote }>(`${INVOICES}/${documentId}/notes`, json('POST', { body }), token),
  // For an attachment that already has an address. `uploadReceiptPhoto` posts to the same path,
  // but sends the file itself as a form.
  submitReceipt: (token: string, receipt: { attachmentUrl: string; designation: string }) =>
    request(`${INVOICES}/manual`, json('POST', receipt), token),
  // The designation may be left out; the default empty string then adds no field to the form.
  async uploadReceiptPhoto(token: string, file: PickedFile, designation = '') {
    const form = new FormData();
    // Awaited, because the form would otherwise be sent before the photo is in it.
    await appendFile(form, 'photo', file);
    // Blank text counts as none: "  " adds no field, while " Taxi " is sent as "Taxi".
    if (designation.trim()) form.append('designation', designation.trim());
    return request(`${INVOICES}/manual`, { method: 'POST', body: form }, token);
  },
};

/**
 * Reading and patching share one path, and the logo has its own below it. A patch takes any subset
 * of the profile's fields.
 */
export const companyProfile = {
  getCompanyProfile: (token: string) => request<{ profile: CompanyProfile }>(PROFILE, {}, token),
  patchCompanyProfile: (token: string, fields: Partial<CompanyProfile>) =>
    request<{ profile: CompanyProfile }>(PROFILE, json('PATCH', fields), token),
  async uploadCompanyLogo(token: string, uri: string, mimeType: string) {
    const form = new FormData();
    const name = uri.slice(uri.lastIndexOf('/') + 1) || 'logo.jpg';
    await appendFile(form, 'logo', { uri, name, mimeType });
    // The new address is optional in the answer, so a finished upload may still leave the caller
    // without one to show.
    return request<{ logo_url?: string }>(`${PROFILE}/logo`, { method: 'POST', body: form }, token);
  },
  deleteCompanyLogo: (token: string) => request(`${PROFILE}/logo`, { method: 'DELETE' }, token),
};

/**
 * Reads ERP documents and manages the password of the back office. The password calls share the
 * ERP path with the documents.
 */
export const backOffice = {
  // Null is allowed for `type`, since `withoutEmpties` handles the filter before it is encoded.
  listErpDocuments: (token: string, filter: { type?: string | null } = {}) =>
    request<{ documents?: ErpDocument[] }>(
      withQuery(`${ERP}/documents`, percentEncoded(withoutEmpties(filter))),
      {},
      token,
    ),
  getErpDocument: (token: string, documentId: number) =>
    request<{ document: ErpDocument }>(`${ERP}/documents/${documentId}`, {}, token),
  // Makes no request: it returns a full address at once, for document 12 one ending in
  // "/documents/12/pdf". The token is not part of that address.
  erpDocumentPdfUrl: (_token: string, documentId: number) => `${API_BASE_URL}${ERP}/documents/${documentId}/pdf`,
  securityStatus: (token: string) => request<{ hasPassword?: boolean }>(`${ERP}/security/status`, {}, token),
  // An empty current password is turned into undefined, so that a blank input reads as not given.
  setSecurityPassword: (token: string, password: string, currentPassword?: string) =>
    request(
      `${ERP}/security/password`,
      json('POST', { password, currentPassword: currentPassword || undefined }),
      token,
    ),
  confirmSecurityPassword: (token: string, password: string) =>
    request(`${ERP}/security/confirm-password`, json('POST', { password }), token),
};
