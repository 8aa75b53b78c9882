/*
 * Fetches ICE servers for a call, declines a call and asks for the translation of a recorded turn,
 * given by its audio address.
 */
import { json, request } from './request';
import { given, list, type Of, optional, record, text } from './shapes';

/**
 * The type is derived from the shape of the same name, so a field is added in one place.
 */
export type IceServer = Of<typeof IceServer>;
export const IceServer = record({
  urls: given<string | string[]>(),
  username: optional(text),
  credential: optional(text),
});

export const callsApi = {
  iceServers: (token: string) => request('/calls/ice-servers', {}, token, record({ iceServers: list(IceServer) })),
  decline: (token: string, callId: number) => request(`/calls/${callId}/decline`, { method: 'POST' }, token),
  /** The translation itself arrives over the socket. */
  translateTurn: (token: string, callId: number, audioUrl: string) =>
    request(`/calls/${callId}/translate-turn`, json('POST', { audioUrl }), token),
};
