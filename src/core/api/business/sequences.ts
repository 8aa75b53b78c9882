/*
 * Lists email sequences, reads one by id and enrolls a contact in one; the sequence is named in
 * the path, the contact in the JSON body.
 */
import type { EmailSequence } from '../records/business/sequences';
import { json, request } from '../request';

const SEQUENCES = '/admin/mini-apps/sequences';

export const sequences = {
  listSequences: (token: string) => request<{ sequences?: EmailSequence[] }>(SEQUENCES, {}, token),
  getSequence: (token: string, sequenceId: number) =>
    request<{ sequence: EmailSequence }>(`${SEQUENCES}/${sequenceId}`, {}, token),
  enrollContactInSequence: (token: string, sequenceId: number, contactId: number) =>
    request(`${SEQUENCES}/${sequenceId}/enroll`, json('POST', { contactId }), token),
};
