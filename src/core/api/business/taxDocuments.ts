/*
 * Lists documents by an optional type and reads one by id through `request`, and builds the
 * address of a document's PDF.
 */
import { API_BASE_URL } from '@/platform/settings';
import { percentEncoded, withoutEmpties, withQuery } from '../query';
import type { ErpDocument } from '../records/business/taxDocuments';
import { request } from '../request';

const ERP = '/admin/mini-apps/erp';

export const taxDocuments = {
  listErpDocuments: (token: string, filter: { type?: string | null } = {}) =>
    request<{ documents?: ErpDocument[] }>(
      withQuery(`${ERP}/documents`, percentEncoded(withoutEmpties(filter))),
      {},
      token,
    ),
  getErpDocument: (token: string, documentId: number) =>
    request<{ document: ErpDocument }>(`${ERP}/documents/${documentId}`, {}, token),
  // Returns a full address at once, base URL included, where the other two return a promise of an
  // answer.
  erpDocumentPdfUrl: (_token: string, documentId: number) => `${API_BASE_URL}${ERP}/documents/${documentId}/pdf`,
};
