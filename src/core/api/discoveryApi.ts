/*
 * Reads and switches the user's visibility at one path, reports a position, and searches around a
 * point. The search sends its own coordinates and radius in the query, so it isn't tied to the
 * last position reported through this object.
 */
import { percentEncoded } from './query';
import type { NearbyPerson } from './records/discovery';
import { json, request } from './request';

/** People nearby, for those who agreed to be seen. */
export const discoveryApi = {
  getEnabled: (token: string) => request<{ enabled: boolean }>('/discovery/me', {}, token),
  setEnabled: (token: string, enabled: boolean) => request('/discovery/me', json('PATCH', { enabled }), token),
  updatePosition: (token: string, lat: number, lng: number) =>
    request('/discovery/position', json('PATCH', { lat, lng }), token),
  nearby: (token: string, lat: number, lng: number, radiusKm: number) =>
    request<{ people: NearbyPerson[] }>(`/discovery/nearby?${percentEncoded({ lat, lng, radiusKm })}`, {}, token),
};
