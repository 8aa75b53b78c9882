import { percentEncoded } from './query';
import type { PlaceSuggestion } from './records/rooms';
import type {
  DirectTrip,
  RouteScheduleTrip,
  StopDeparture,
  TimetableHorizon,
  TransitCity,
  TransitId,
  TransitItinerary,
  TransitPlace,
  TransitRoute,
  TransitStop,
} from './records/transit';
import { request } from './request';

interface Position {
  lat: number;
  lon: number;
}

const read = <Answer>(token: string, path: string, query: Record<string, TransitId | undefined>) =>
  request<Answer>(`/transit/${path}?${percentEncoded(query)}`, {}, token);

const nearby = (near?: Position) => ({ nearLat: near?.lat, nearLon: near?.lon });

const trainFlag = (allowed: boolean) => (allowed ? 1 : 0);

/** Public transport. An `at` is the planned departure in milliseconds since the epoch. */
export const transitApi = {
  nearestStops: (token: string, lat: number, lon: number, limit = 10) =>
    read<{ stops: TransitStop[] }>(token, 'nearest-stops', { lat, lon, limit }),
  stopsNear: (token: string, lat: number, lon: number, radiusKm = 2, limit = 60, routeType?: number | null) =>
    read<{ stops: TransitStop[] }>(token, 'stops-near', {
      lat,
      lon,
      radiusKm,
      limit,
      routeType: routeType ?? undefined,
    }),
  stopRoutes: (token: string, stopId: TransitId) =>
    read<{ routes: TransitRoute[] }>(token, 'stop-routes', { stopId }),
  routeStops: (token: string, routeId: TransitId, fromStopId?: TransitId | null) =>
    read<{ stops: TransitStop[] }>(token, 'route-stops', { routeId, fromStopId: fromStopId || undefined }),
  searchRoutes: (token: string, q: string, limit = 20) =>
    read<{ routes: TransitRoute[] }>(token, 'search-routes', { q, limit }),
  routeSchedule: (token: string, routeId: TransitId, limit = 30, at?: number) =>
    read<TimetableHorizon & { trips: RouteScheduleTrip[] }>(token, 'route-schedule', {
      routeId,
      limit,
      at: at || undefined,
    }),
  searchStops: (token: string, q: string, limit = 15, near?: Position) =>
    read<{ stops: TransitStop[] }>(token, 'search-stops', { q, limit, ...nearby(near) }),
  departures: (token: string, stopId: TransitId, limit = 20, at?: number) =>
    read<TimetableHorizon & { departures: StopDeparture[] }>(token, 'departures', {
      stopId,
      limit,
      at: at || undefined,
    }),
  directTrips: (token: string, fromStopId: TransitId, toStopId: TransitId, limit = 10, at?: number) =>
    read(token, 'direct-trips', { fromStopId, toStopId, limit, at: at || undefined }),
  geocode: (token: string, q: string, limit = 5, near?: Position) =>
    read<{ places: PlaceSuggestion[] }>(token, 'geocode', { q, limit, ...nearby(near) }),
  geocodeCity: (token: string, q: string, limit = 5, near?: Position) =>
    read<{ places: PlaceSuggestion[] }>(token, 'geocode-city', { q, limit, ...nearby(near) }),
  geocodeStreet: (token: string, q: string, city: string, limit = 5) =>
    read<{ places: TransitPlace[] }>(token, 'geocode-street', { q, city, limit }),
  citiesAll: (token: string) => request<{ cities: TransitCity[] }>('/transit/cities', {}, token),
  tripsBetween: (
    token: string,
    fromLat: number,
    fromLon: number,
    toLat: number,
    toLon: number,
    limit = 10,
    at?: number,
    train = true,
  ) =>
    read<TimetableHorizon & { trips: DirectTrip[] }>(token, 'trips-between', {
      fromLat,
      fromLon,
      toLat,
      toLon,
      limit,
      at: at || undefined,
      train: trainFlag(train),
    }),
  placesSearch: (token: string, q: string, limit = 5, near?: Position, lang = 'fr') =>
    read<{ places: TransitPlace[] }>(token, 'places-search', { q, limit, lang, ...nearby(near) }),
  routeDirections: (
    token: string,
    fromLat: number,
    fromLon: number,
    toLat: number,
    toLon: number,
    lang = 'fr',
    at?: number,
    train = true,
  ) =>
    read<{ itineraries: TransitItinerary[] }>(token, 'route-directions', {
      fromLat,
      fromLon,
      toLat,
      toLon,
      lang,
      at: at || undefined,
      train: trainFlag(train),
    }),
  getStatus: (token: string) => request<{ lastImportDate?: string | null }>('/transit/status', {}, token),
};
