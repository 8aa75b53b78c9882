/*
 * Builds the reading requests for tax documents, all below one base path. Both answers wrap their
 * content in a field that may be missing, so callers choose what stands for nothing.
 */
import { percentEncoded, withoutEmpties, withQuery } from '@/core/api/query';
import { request } from '@/core/api/request';
import { list, maybe, optional, record } from '@/core/api/shapes';
import { API_BASE_URL } from '@/platform/settings';
import { ErpDocument } from './records';

const ERP = '/admin/mini-apps/erp';

export const taxDocuments = {
  listErpDocuments: (token: string, filter: { type?: string | null } = {}) =>
    request(
      withQuery(`${ERP}/documents`, percentEncoded(withoutEmpties(filter))),
      {},
      token,
      record({ documents: optional(list(ErpDocument)) }),
    ),
  getErpDocument: (token: string, documentId: number) =>
    request(`${ERP}/documents/${documentId}`, {}, token, record({ document: maybe(ErpDocument) })),
  // Returns an address at once and sends nothing, unlike its two neighbours.
  erpDocumentPdfUrl: (_token: string, documentId: number) => `${API_BASE_URL}${ERP}/documents/${documentId}/pdf`,
};
