/*
 * Lists, creates, changes and cancels agenda meetings, and has the service extract a meeting from
 * free text or sum one up. Extraction only returns a proposal in `extracted`; saving it takes a
 * separate call to `createMeeting`.
 */
import { formEncoded, withQuery } from '../query';
import type { AgendaMeeting, ExtractedMeeting, MeetingFields } from '../records/business/agenda';
import { json, request } from '../request';

const AGENDA = '/admin/mini-apps/agenda';

export const agenda = {
  // Without a filter the default empty object is encoded, which names no period or status.
  getMeetings: (token: string, filter: { from?: string; to?: string; status?: string } = {}) =>
    request<{ meetings?: AgendaMeeting[] }>(withQuery(`${AGENDA}/meetings`, formEncoded(filter)), {}, token),
  createMeeting: (token: string, meeting: MeetingFields) =>
    request(`${AGENDA}/meetings`, json('POST', meeting), token),
  // Takes any subset of the fields, although the method is PUT.
  updateMeeting: (token: string, meetingId: number, fields: Partial<MeetingFields>) =>
    request(`${AGENDA}/meetings/${meetingId}`, json('PUT', fields), token),
  cancelMeeting: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}`, { method: 'DELETE' }, token),
  // `extracted` may be missing, so the caller must be ready for a text that yields no meeting.
  aiParseMeeting: (token: string, message: { text: string }) =>
    request<{ extracted?: ExtractedMeeting }>(`${AGENDA}/ai-parse`, json('POST', message), token),
  /** Written by the service from the meeting's stored notes. */
  generateMeetingSummary: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}/summary`, { method: 'POST' }, token),
};
