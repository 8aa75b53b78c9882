import { request, type RequestOptions } from '@/core/api/request';
import { list, maybe, optional, record } from '@/core/api/shapes';
import { SignEnvelope, SignEnvelopeDetail, SignEvent, SignRecipient } from './records';

const ENVELOPES = '/admin/mini-apps/sign/envelopes';

export const signatures = {
  /** `query` is ready to be sent, its "?" included. */
  getSignEnvelopes: (token: string, query = '') =>
    request(`${ENVELOPES}${query}`, {}, token, record({ envelopes: optional(list(SignEnvelope)) })),
  getSignEnvelope: (token: string, envelopeId: number) =>
    request(
      `${ENVELOPES}/${envelopeId}`,
      {},
      token,
      record({
        envelope: maybe(SignEnvelopeDetail),
        recipients: optional(list(SignRecipient)),
        events: optional(list(SignEvent)),
      }),
    ),
  createSignEnvelope: (token: string, form: FormData) =>
    request(ENVELOPES, { method: 'POST', body: form }, token, record({ envelope: SignEnvelope })),
  sendSignEnvelope: (token: string, envelopeId: number, options?: RequestOptions) =>
    request(`${ENVELOPES}/${envelopeId}/send`, { method: 'POST', ...options }, token),
  remindSignEnvelope: (token: string, envelopeId: number, options?: RequestOptions) =>
    request(`${ENVELOPES}/${envelopeId}/remind`, { method: 'POST', ...options }, token),
};
