/*
 * Creates video links for agenda meetings, starts a meeting at once and asks whether each provider
 * is connected. A link belongs to an existing meeting, so that meeting has to be saved first; an
 * instant meeting needs none and answers with the address to join.
 */
import type { ConferenceProvider, ConferenceProviderStatus } from '../records/business/conferences';
import { json, request } from '../request';

const AGENDA = '/admin/mini-apps/agenda';

export const conferences = {
  createZoomLink: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}/zoom-link`, { method: 'POST' }, token),
  createTeamsLink: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}/teams-link`, { method: 'POST' }, token),
  createMeetLink: (token: string, meetingId: number) =>
    request(`${AGENDA}/meetings/${meetingId}/meet-link`, { method: 'POST' }, token),
  // An empty topic gets the default title as well, because `||` replaces "" and not just
  // undefined.
  startInstantMeeting: (token: string, provider: ConferenceProvider, topic?: string) =>
    request<{ join_url: string }>(
      `${AGENDA}/instant-meeting`,
      json('POST', { provider, topic: topic || 'Réunion instantanée' }),
      token,
    ),
  // The status paths lie under /oauth, not under the agenda.
  getZoomStatus: (token: string) => request<ConferenceProviderStatus>('/oauth/zoom/status', {}, token),
  getTeamsStatus: (token: string) => request<ConferenceProviderStatus>('/oauth/teams/status', {}, token),
  getMeetStatus: (token: string) => request<ConferenceProviderStatus>('/oauth/meet/status', {}, token),
};
