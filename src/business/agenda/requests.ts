import { formEncoded, withQuery } from '@/core/api/query';
import { json, request } from '@/core/api/request';
import { list, optional, record } from '@/core/api/shapes';
import { AgendaMeeting, ExtractedMeeting, type MeetingFields } from './records';

const AGENDA = '/admin/mini-apps/agenda';

export const agenda = {
  getMeetings: (token: string, filter: { from?: string; to?: string; status?: string } = {}) =>
    request(
      withQuery(`${AGENDA}/meetings`, formEncoded(filter)),
      {},
      token,
      record({ meetings: optional(list(AgendaMeeting)) }),
    ),
  createMeeting: (token: string, meeting: MeetingFields) => request(`${AGENDA}/meetings`, json('POST', meeting), token),
  updateMeeting: (token: string, meetingId: number, fields: Partial<MeetingFields>) =>
    request(`${AGENDA}/meetings/${meetingId}`, json('PUT', fields), token),
  cancelMeeting: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}`, { method: 'DELETE' }, token),
  aiParseMeeting: (token: string, message: { text: string }) =>
    request(`${AGENDA}/ai-parse`, json('POST', message), token, record({ extracted: optional(ExtractedMeeting) })),
  /** Written by the service from the meeting's stored notes. */
  generateMeetingSummary: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}/summary`, { method: 'POST' }, token),
};
