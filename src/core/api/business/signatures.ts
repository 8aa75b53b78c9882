/*
 * Covers the envelope requests from creation to reminder. Creating posts a form, and the later
 * steps take the envelope's id in the path. The list and the detail name their answers by type
 * alone, so optional fields such as `recipients` have to be checked by the reader.
 */
import type { SignEnvelope, SignEnvelopeDetail, SignEvent, SignRecipient } from '../records/business/signatures';
import { request, type RequestOptions } from '../request';

const ENVELOPES = '/admin/mini-apps/sign/envelopes';

export const signatures = {
  /** `query` is ready to be sent, its "?" included. */
  getSignEnvelopes: (token: string, query = '') =>
    request<{ envelopes?: SignEnvelope[] }>(`${ENVELOPES}${query}`, {}, token),
  getSignEnvelope: (token: string, envelopeId: number) =>
    request<{ envelope: SignEnvelopeDetail; recipients?: SignRecipient[]; events?: SignEvent[] }>(
      `${ENVELOPES}/${envelopeId}`,
      {},
      token,
    ),
  createSignEnvelope: (token: string, form: FormData) =>
    request<{ envelope: SignEnvelope }>(ENVELOPES, { method: 'POST', body: form }, token),
  // The caller's options come last in the spread and win over `method`; leave it out of them to
  // keep the POST.
  sendSignEnvelope: (token: string, envelopeId: number, options?: RequestOptions) =>
    request(`${ENVELOPES}/${envelopeId}/send`, { method: 'POST', ...options }, token),
  remindSignEnvelope: (token: string, envelopeId: number, options?: RequestOptions) =>
    request(`${ENVELOPES}/${envelopeId}/remind`, { method: 'POST', ...options }, token),
};
