import { percentEncoded, withoutEmpties, withQuery } from '@/core/api/query';
import { json, request } from '@/core/api/request';
import { list, maybe, optional, record, text } from '@/core/api/shapes';
import { Quote, QuoteDetail } from './records';

const QUOTES = '/admin/mini-apps/devis';

export const quotes = {
  listDevis: (token: string, filter: { status?: string | null } = {}) =>
    request(
      withQuery(QUOTES, percentEncoded(withoutEmpties(filter))),
      {},
      token,
      record({ quotes: optional(list(Quote)) }),
    ),
  getDevis: (token: string, quoteId: number) =>
    request(`${QUOTES}/${quoteId}`, {}, token, record({ quote: maybe(QuoteDetail) })),
  sendDevis: (token: string, quoteId: number, options: { language?: string } = {}) =>
    request(`${QUOTES}/${quoteId}/send`, json('POST', options), token),
  acceptDevis: (token: string, quoteId: number) => request(`${QUOTES}/${quoteId}/accept`, { method: 'POST' }, token),
  refuseDevis: (token: string, quoteId: number, reason = '') =>
    request(`${QUOTES}/${quoteId}/refuse`, json('POST', { reason }), token),
  /** No number comes back when the invoice was made as a draft. */
  convertDevisToInvoice: (token: string, quoteId: number) =>
    request(
      `${QUOTES}/${quoteId}/convert-to-invoice`,
      { method: 'POST' },
      token,
      record({ document_number: optional(text) }),
    ),
};
