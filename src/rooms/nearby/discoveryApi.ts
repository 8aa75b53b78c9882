import { percentEncoded } from '@/core/api/query';
import { NearbyPerson } from '@/core/api/records/discovery';
import { json, request } from '@/core/api/request';
import { flag, list, record } from '@/core/api/shapes';

/** People nearby, for those who agreed to be seen. */
export const discoveryApi = {
  getEnabled: (token: string) => request('/discovery/me', {}, token, record({ enabled: flag })),
  setEnabled: (token: string, enabled: boolean) => request('/discovery/me', json('PATCH', { enabled }), token),
  updatePosition: (token: string, lat: number, lng: number) =>
    request('/discovery/position', json('PATCH', { lat, lng }), token),
  nearby: (token: string, lat: number, lng: number, radiusKm: number) =>
    request(
      `/discovery/nearby?${percentEncoded({ lat, lng, radiusKm })}`,
      {},
      token,
      record({ people: list(NearbyPerson) }),
    ),
};
