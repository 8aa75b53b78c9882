import { percentEncoded } from './query';
import { PlaceSuggestion } from './records/rooms';
import { request } from './request';
import { list, record } from './shapes';

/** Places by name, those around `near` first. */
export const geocode = (token: string, q: string, limit = 5, near?: { lat: number; lon: number }) =>
  request(
    `/transit/geocode?${percentEncoded({ q, limit, nearLat: near?.lat, nearLon: near?.lon })}`,
    {},
    token,
    record({ places: list(PlaceSuggestion) }),
  );
