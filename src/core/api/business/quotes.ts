/*
 * Builds the requests for quotes below one base path: the list with its status filter, one quote
 * by id, and POSTs that move a quote on. The answer types are type arguments alone, with no shape
 * handed to `request`, so `quotes` may be absent and callers have to allow for that.
 */
import { percentEncoded, withoutEmpties, withQuery } from '../query';
import type { Quote, QuoteDetail } from '../records/business/quotes';
import { json, request } from '../request';

const QUOTES = '/admin/mini-apps/devis';

export const quotes = {
  listDevis: (token: string, filter: { status?: string | null } = {}) =>
    request<{ quotes?: Quote[] }>(withQuery(QUOTES, percentEncoded(withoutEmpties(filter))), {}, token),
  getDevis: (token: string, quoteId: number) => request<{ quote: QuoteDetail }>(`${QUOTES}/${quoteId}`, {}, token),
  // Called without options, this still hands an empty object to `json` as the body.
  sendDevis: (token: string, quoteId: number, options: { language?: string } = {}) =>
    request(`${QUOTES}/${quoteId}/send`, json('POST', options), token),
  acceptDevis: (token: string, quoteId: number) => request(`${QUOTES}/${quoteId}/accept`, { method: 'POST' }, token),
  refuseDevis: (token: string, quoteId: number, reason = '') =>
    request(`${QUOTES}/${quoteId}/refuse`, json('POST', { reason }), token),
  /** No number comes back when the invoice was made as a draft. */
  convertDevisToInvoice: (token: string, quoteId: number) =>
    request<{ document_number?: string }>(`${QUOTES}/${quoteId}/convert-to-invoice`, { method: 'POST' }, token),
};
