import { formEncoded, withQuery } from '../query';
import type {
  AgendaMeeting,
  ConferenceProvider,
  ConferenceProviderStatus,
  ExtractedMeeting,
  MeetingFields,
} from '../records/agenda';
import { json, request } from '../request';

const AGENDA = '/admin/mini-apps/agenda';

export const agenda = {
  getMeetings: (token: string, filter: { from?: string; to?: string; status?: string } = {}) =>
    request<{ meetings?: AgendaMeeting[] }>(withQuery(`${AGENDA}/meetings`, formEncoded(filter)), {}, token),
  createMeeting: (token: string, meeting: MeetingFields) =>
    request(`${AGENDA}/meetings`, json('POST', meeting), token),
  updateMeeting: (token: string, meetingId: number, fields: Partial<MeetingFields>) =>
    request(`${AGENDA}/meetings/${meetingId}`, json('PUT', fields), token),
  cancelMeeting: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}`, { method: 'DELETE' }, token),
  aiParseMeeting: (token: string, message: { text: string }) =>
    request<{ extracted?: ExtractedMeeting }>(`${AGENDA}/ai-parse`, json('POST', message), token),
  /** Written by the service from the meeting's stored notes. */
  generateMeetingSummary: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}/summary`, { method: 'POST' }, token),
};

export const conferences = {
  createZoomLink: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}/zoom-link`, { method: 'POST' }, token),
  createTeamsLink: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}/teams-link`, { method: 'POST' }, token),
  createMeetLink: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}/meet-link`, { method: 'POST' }, token),
  startInstantMeeting: (token: string, provider: ConferenceProvider, topic?: string) =>
    request<{ join_url: string }>(
      `${AGENDA}/instant-meeting`,
      json('POST', { provider, topic: topic || 'Réunion instantanée' }),
      token,
    ),
  getZoomStatus: (token: string) => request<ConferenceProviderStatus>('/oauth/zoom/status', {}, token),
  getTeamsStatus: (token: string) => request<ConferenceProviderStatus>('/oauth/teams/status', {}, token),
  getMeetStatus: (token: string) => request<ConferenceProviderStatus>('/oauth/meet/status', {}, token),
};
