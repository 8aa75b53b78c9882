import { json, request } from '@/core/api/request';
import { record, text } from '@/core/api/shapes';
import { type ConferenceProvider, ConferenceProviderStatus } from './records';

const AGENDA = '/admin/mini-apps/agenda';

export const conferences = {
  createZoomLink: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}/zoom-link`, { method: 'POST' }, token),
  createTeamsLink: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}/teams-link`, { method: 'POST' }, token),
  createMeetLink: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}/meet-link`, { method: 'POST' }, token),
  startInstantMeeting: (token: string, provider: ConferenceProvider, topic?: string) =>
    request(
      `${AGENDA}/instant-meeting`,
      json('POST', { provider, topic: topic || 'Réunion instantanée' }),
      token,
      record({ join_url: text }),
    ),
  getZoomStatus: (token: string) => request('/oauth/zoom/status', {}, token, ConferenceProviderStatus),
  getTeamsStatus: (token: string) => request('/oauth/teams/status', {}, token, ConferenceProviderStatus),
  getMeetStatus: (token: string) => request('/oauth/meet/status', {}, token, ConferenceProviderStatus),
};
