/*
 * Holds three groups of business requests: quotes, envelopes for signing, and a catalogue of email
 * sequences and articles. Each call puts its ids into a path below one of four base paths and
 * passes path, options and token to `request`; nothing is kept between calls. Plain objects go
 * through `json`, a `FormData` is the body as it stands, and steps without content name just the
 * method.
 */
import { percentEncoded, withoutEmpties, withQuery } from '../query';
import type {
  CatalogueArticle,
  EmailSequence,
  Quote,
  QuoteDetail,
  SignEnvelope,
  SignEnvelopeDetail,
  SignEvent,
  SignRecipient,
} from '../records/sales';
import { json, request, type RequestOptions } from '../request';

const QUOTES = '/admin/mini-apps/devis';
const ENVELOPES = '/admin/mini-apps/sign/envelopes';
const SEQUENCES = '/admin/mini-apps/sequences';
const ARTICLES = '/admin/mini-apps/articles';

export const quotes = {
  // The filter runs from the inside out through `withoutEmpties` and `percentEncoded`, and
  // `withQuery` then joins the result to the base path. The type admits a null status, so callers
  // needn't drop the field themselves.
  listDevis: (token: string, filter: { status?: string | null } = {}) =>
    request<{ quotes?: Quote[] }>(withQuery(QUOTES, percentEncoded(withoutEmpties(filter))), {}, token),
  getDevis: (token: string, quoteId: number) => request<{ quote: QuoteDetail }>(`${QUOTES}/${quoteId}`, {}, token),
  sendDevis: (token: string, quoteId: number, options: { language?: string } = {}) =>
    request(`${QUOTES}/${quoteId}/send`, json('POST', options), token),
  acceptDevis: (token: string, quoteId: number) => request(`${QUOTES}/${quoteId}/accept`, { method: 'POST' }, token),
  refuseDevis: (token: string, quoteId: number, reason = '') =>
    request(`${QUOTES}/${quoteId}/refuse`, json('POST', { reason }), token),
  /** No number comes back when the invoice was made as a draft. */
  convertDevisToInvoice: (token: string, quoteId: number) =>
    request<{ document_number?: string }>(`${QUOTES}/${quoteId}/convert-to-invoice`, { method: 'POST' }, token),
};

export const signatures = {
  /** `query` is ready to be sent, its "?" included. */
  getSignEnvelopes: (token: string, query = '') =>
    request<{ envelopes?: SignEnvelope[] }>(`${ENVELOPES}${query}`, {}, token),
  // Recipients and events lie beside the envelope in the answer, not inside it, and either may be
  // absent.
  getSignEnvelope: (token: string, envelopeId: number) =>
    request<{ envelope: SignEnvelopeDetail; recipients?: SignRecipient[]; events?: SignEvent[] }>(
      `${ENVELOPES}/${envelopeId}`,
      {},
      token,
    ),
  // The form is passed on without `json`, since turning a `FormData` into JSON would lose its
  // fields.
  createSignEnvelope: (token: string, form: FormData) =>
    request<{ envelope: SignEnvelope }>(ENVELOPES, { method: 'POST', body: form }, token),
  // `options` is spread after `method`, so a `method` in it would replace the POST.
  sendSignEnvelope: (token: string, envelopeId: number, options?: RequestOptions) =>
    request(`${ENVELOPES}/${envelopeId}/send`, { method: 'POST', ...options }, token),
  remindSignEnvelope: (token: string, envelopeId: number, options?: RequestOptions) =>
    request(`${ENVELOPES}/${envelopeId}/remind`, { method: 'POST', ...options }, token),
};

export const catalogue = {
  listSequences: (token: string) => request<{ sequences?: EmailSequence[] }>(SEQUENCES, {}, token),
  getSequence: (token: string, sequenceId: number) =>
    request<{ sequence: EmailSequence }>(`${SEQUENCES}/${sequenceId}`, {}, token),
  enrollContactInSequence: (token: string, sequenceId: number, contactId: number) =>
    request(`${SEQUENCES}/${sequenceId}/enroll`, json('POST', { contactId }), token),
  // `total` is a field of its own and may be absent, as `articles` may.
  listArticles: (token: string, filter: { search?: string | null } = {}) =>
    request<{ articles?: CatalogueArticle[]; total?: number }>(
      withQuery(ARTICLES, percentEncoded(withoutEmpties(filter))),
      {},
      token,
    ),
  getArticle: (token: string, articleId: number) =>
    request<{ article: CatalogueArticle }>(`${ARTICLES}/${articleId}`, {}, token),
};
