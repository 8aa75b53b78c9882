import {
  anyId,
  flag,
  given,
  list,
  maybe,
  needed,
  number,
  type Of,
  optional,
  orNull,
  record,
  text,
} from '@/core/api/shapes';

/** Compared by equality only and sent back unchanged. */
export type TransitId = string | number;

/** Plain names are Hebrew; any other language may be missing. */
export type TransitCity = Of<typeof TransitCity>;
export const TransitCity = record({
  name: text,
  name_en: maybe(text),
  name_fr: maybe(text),
  name_ru: maybe(text),
  name_ar: maybe(text),
  lat: needed(number),
  lon: needed(number),
});

export type TransitStop = Of<typeof TransitStop>;
export const TransitStop = record({
  stop_id: anyId,
  name: text,
  name_en: maybe(text),
  name_ar: maybe(text),
  /** The number that riders know. */
  code: given<TransitId>(),
  lat: needed(number),
  lon: needed(number),
  /** Among the stops near a position. */
  distance_km: optional(number),
  /** Among the stops of a line. */
  stop_sequence: optional(number),
});

export type TransitRoute = Of<typeof TransitRoute>;
export const TransitRoute = record({
  route_id: anyId,
  /** 2 for rail. */
  route_type: number,
  short_name: orNull(text),
  from_city: orNull(text),
  to_city: orNull(text),
  agency_name: orNull(text),
});

type Headsign = Of<typeof Headsign>;
const Headsign = record({
  headsign: orNull(text),
  headsign_en: maybe(text),
  headsign_ar: maybe(text),
});

/** Times ending in `_sec` count from the midnight that starts the service day and may pass 24 hours. */
export type RouteScheduleTrip = Of<typeof RouteScheduleTrip>;
export const RouteScheduleTrip = record({
  ...Headsign.fields,
  trip_pk: given<TransitId>(),
  departure_sec: needed(number),
});

export type StopDeparture = Of<typeof StopDeparture>;
export const StopDeparture = record({
  ...Headsign.fields,
  departure_sec: needed(number),
  route_type: number,
  route_short_name: orNull(text),
});

export type DirectTrip = Of<typeof DirectTrip>;
export const DirectTrip = record({
  ...StopDeparture.fields,
  route_id: maybe(given<TransitId>()),
  arrival_sec: number,
  origin_stop_id: given<TransitId>(),
  origin_stop_code: given<TransitId>(),
  origin_stop_lat: number,
  origin_stop_lon: number,
  origin_stop_name: text,
  origin_stop_name_en: maybe(text),
  origin_stop_name_ar: maybe(text),
  origin_walk_km: number,
  dest_stop_id: given<TransitId>(),
  dest_stop_code: given<TransitId>(),
  dest_stop_lat: number,
  dest_stop_lon: number,
  dest_stop_name: text,
  dest_stop_name_en: maybe(text),
  dest_stop_name_ar: maybe(text),
  dest_walk_km: number,
  stops_between: number,
});

export type ItineraryStep = Of<typeof ItineraryStep>;
export const ItineraryStep = record({
  /** "transit" for a ride; anything else is a walk. */
  mode: text,
  vehicleType: maybe(text),
  line: maybe(text),
  headsign: maybe(text),
  departureTime: maybe(text),
  arrivalTime: maybe(text),
  departureStop: maybe(text),
  arrivalStop: maybe(text),
  originStopCode: maybe(given<TransitId>()),
  destStopCode: maybe(given<TransitId>()),
  routeId: maybe(given<TransitId>()),
  originStopId: maybe(given<TransitId>()),
  destStopId: maybe(given<TransitId>()),
  instruction: maybe(text),
  distanceMeters: maybe(number),
  startLat: maybe(number),
  startLon: maybe(number),
  endLat: maybe(number),
  endLon: maybe(number),
});

export type TransitItinerary = Of<typeof TransitItinerary>;
export const TransitItinerary = record({
  kind: text,
  usesTrain: flag,
  durationSec: maybe(number),
  walkOnly: flag,
  steps: list(ItineraryStep),
});

export type TransitPlace = Of<typeof TransitPlace>;
export const TransitPlace = record({
  name: text,
  nameEn: maybe(text),
  lat: needed(number),
  lon: needed(number),
});

/** Says when the wanted time lies past the last day of the timetable. */
export type TimetableHorizon = Of<typeof TimetableHorizon>;
export const TimetableHorizon = record({ outOfHorizon: optional(flag), horizonEndDate: maybe(text) });
