/*
 * Gathers the requests of the transit screens in one object. Most methods name a path and its
 * query and go through one helper, which encodes the query and passes the token and the expected
 * shape on to `request`. Nothing is kept between calls, so the token comes with each one. Optional
 * values are turned into undefined before they reach the query.
 */
import { geocode } from '@/core/api/geocode';
import { percentEncoded } from '@/core/api/query';
import { PlaceSuggestion } from '@/core/api/records/rooms';
import { request } from '@/core/api/request';
import { list, maybe, record, type RecordOf, text } from '@/core/api/shapes';
import {
  DirectTrip,
  RouteScheduleTrip,
  StopDeparture,
  TimetableHorizon,
  TransitCity,
  type TransitId,
  TransitItinerary,
  TransitPlace,
  TransitRoute,
  TransitStop,
} from './records';

interface Position {
  lat: number;
  lon: number;
}

/**
 * The type of the result follows from `answer`, so a method that passes a record needs no type of
 * its own. Query values are strings, numbers or undefined; null and booleans must be converted
 * first.
 */
const read = <Answer>(
  token: string,
  path: string,
  query: Record<string, TransitId | undefined>,
  answer?: RecordOf<Answer>,
) => request(`/transit/${path}?${percentEncoded(query)}`, {}, token, answer);

/**
 * Without a position both keys are still there, as undefined, so the result can be spread into any
 * query.
 */
const nearby = (near?: Position) => ({ nearLat: near?.lat, nearLon: near?.lon });

/**
 * A number, because the query type takes no boolean.
 */
const trainFlag = (allowed: boolean) => (allowed ? 1 : 0);

/** Public transport. An `at` is the planned departure in milliseconds since the epoch. */
export const transitApi = {
  nearestStops: (token: string, lat: number, lon: number, limit = 10) =>
    read(token, 'nearest-stops', { lat, lon, limit }, record({ stops: list(TransitStop) })),
  // `??` drops only null, so a route type of 0 is still sent as a real type.
  stopsNear: (token: string, lat: number, lon: number, radiusKm = 2, limit = 60, routeType?: number | null) =>
    read(
      token,
      'stops-near',
      {
        lat,
        lon,
        radiusKm,
        limit,
        routeType: routeType ?? undefined,
      },
      record({ stops: list(TransitStop) }),
    ),
  stopRoutes: (token: string, stopId: TransitId) =>
    read(token, 'stop-routes', { stopId }, record({ routes: list(TransitRoute) })),
  // Here `||` drops an empty or zero stop id as well as null.
  routeStops: (token: string, routeId: TransitId, fromStopId?: TransitId | null) =>
    read(token, 'route-stops', { routeId, fromStopId: fromStopId || undefined }, record({ stops: list(TransitStop) })),
  searchRoutes: (token: string, q: string, limit = 20) =>
    read(token, 'search-routes', { q, limit }, record({ routes: list(TransitRoute) })),
  // An `at` of 0 counts as no time given. The horizon fields are spread into the answer beside the
  // trips, so the caller can tell that the wanted time lies past the timetable.
  routeSchedule: (token: string, routeId: TransitId, limit = 30, at?: number) =>
    read(
      token,
      'route-schedule',
      {
        routeId,
        limit,
        at: at || undefined,
      },
      record({ ...TimetableHorizon.fields, trips: list(RouteScheduleTrip) }),
    ),
  searchStops: (token: string, q: string, limit = 15, near?: Position) =>
    read(token, 'search-stops', { q, limit, ...nearby(near) }, record({ stops: list(TransitStop) })),
  departures: (token: string, stopId: TransitId, limit = 20, at?: number) =>
    read(
      token,
      'departures',
      {
        stopId,
        limit,
        at: at || undefined,
      },
      record({ ...TimetableHorizon.fields, departures: list(StopDeparture) }),
    ),
  directTrips: (token: string, fromStopId: TransitId, toStopId: TransitId, limit = 10, at?: number) =>
    read(token, 'direct-trips', { fromStopId, toStopId, limit, at: at || undefined }),
  geocode,
  // Answers with place suggestions, while `geocodeStreet` answers with transit places; the two
  // lists are not of one type.
  geocodeCity: (token: string, q: string, limit = 5, near?: Position) =>
    read(token, 'geocode-city', { q, limit, ...nearby(near) }, record({ places: list(PlaceSuggestion) })),
  geocodeStreet: (token: string, q: string, city: string, limit = 5) =>
    read(token, 'geocode-street', { q, city, limit }, record({ places: list(TransitPlace) })),
  // Has no query, so it calls `request` directly; the helper would leave a bare "?" after the
  // path.
  citiesAll: (token: string) => request('/transit/cities', {}, token, record({ cities: list(TransitCity) })),
  // The four coordinates are plain numbers in a row, so the compiler does not notice a swapped
  // pair: latitude comes first, the start before the end. Trains are allowed unless the caller
  // says false.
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
    read(
      token,
      'trips-between',
      {
        fromLat,
        fromLon,
        toLat,
        toLon,
        limit,
        at: at || undefined,
        train: trainFlag(train),
      },
      record({ ...TimetableHorizon.fields, trips: list(DirectTrip) }),
    ),
  placesSearch: (token: string, q: string, limit = 5, near?: Position, lang = 'fr') =>
    read(token, 'places-search', { q, limit, lang, ...nearby(near) }, record({ places: list(TransitPlace) })),
  // Takes `lang` in the place where `tripsBetween` takes its limit, and its answer has no horizon
  // fields.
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
    read(
      token,
      'route-directions',
      {
        fromLat,
        fromLon,
        toLat,
        toLon,
        lang,
        at: at || undefined,
        train: trainFlag(train),
      },
      record({ itineraries: list(TransitItinerary) }),
    ),
  getStatus: (token: string) => request('/transit/status', {}, token, record({ lastImportDate: maybe(text) })),
};
