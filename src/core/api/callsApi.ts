import type { IceServer } from './records/people';
import { json, request } from './request';

export const callsApi = {
  iceServers: (token: string) => request<{ iceServers: IceServer[] }>('/calls/ice-servers', {}, token),
  decline: (token: string, callId: number) => request(`/calls/${callId}/decline`, { method: 'POST' }, token),
  /** The translation itself arrives over the socket. */
  translateTurn: (token: string, callId: number, audioUrl: string) =>
    request(`/calls/${callId}/translate-turn`, json('POST', { audioUrl }), token),
};
