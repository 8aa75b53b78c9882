import { json, request } from '@/core/api/request';
import { list, maybe, optional, record } from '@/core/api/shapes';
import { EmailSequence } from './records';

const SEQUENCES = '/admin/mini-apps/sequences';

export const sequences = {
  listSequences: (token: string) => request(SEQUENCES, {}, token, record({ sequences: optional(list(EmailSequence)) })),
  getSequence: (token: string, sequenceId: number) =>
    request(`${SEQUENCES}/${sequenceId}`, {}, token, record({ sequence: maybe(EmailSequence) })),
  enrollContactInSequence: (token: string, sequenceId: number, contactId: number) =>
    request(`${SEQUENCES}/${sequenceId}/enroll`, json('POST', { contactId }), token),
};
