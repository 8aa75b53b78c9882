/** Compared by equality only and sent back unchanged. */
export type TransitId = string | number;

/** Plain names are Hebrew; any other language may be missing. */
export interface TransitCity {
  name: string;
  name_en?: string | null;
  name_fr?: string | null;
  name_ru?: string | null;
  name_ar?: string | null;
  /** @needed */
  lat: number;
  /** @needed */
  lon: number;
}

export interface TransitStop {
  /** @needed */
  stop_id: TransitId;
  name: string;
  name_en?: string | null;
  name_ar?: string | null;
  /** The number that riders know. */
  code: TransitId;
  /** @needed */
  lat: number;
  /** @needed */
  lon: number;
  /** Among the stops near a position. */
  distance_km?: number;
  /** Among the stops of a line. */
  stop_sequence?: number;
}

export interface TransitRoute {
  /** @needed */
  route_id: TransitId;
  /** 2 for rail. */
  route_type: number;
  short_name: string | null;
  from_city: string | null;
  to_city: string | null;
  agency_name: string | null;
}

interface Headsign {
  headsign: string | null;
  headsign_en?: string | null;
  headsign_ar?: string | null;
}

/** Times ending in `_sec` count from the midnight that starts the service day and may pass 24 hours. */
export interface RouteScheduleTrip extends Headsign {
  trip_pk: TransitId;
  /** @needed */
  departure_sec: number;
}

export interface StopDeparture extends Headsign {
  /** @needed */
  departure_sec: number;
  route_type: number;
  route_short_name: string | null;
}

export interface DirectTrip extends StopDeparture {
  route_id?: TransitId | null;
  arrival_sec: number;
  origin_stop_id: TransitId;
  origin_stop_code: TransitId;
  origin_stop_lat: number;
  origin_stop_lon: number;
  origin_stop_name: string;
  origin_stop_name_en?: string | null;
  origin_stop_name_ar?: string | null;
  origin_walk_km: number;
  dest_stop_id: TransitId;
  dest_stop_code: TransitId;
  dest_stop_lat: number;
  dest_stop_lon: number;
  dest_stop_name: string;
  dest_stop_name_en?: string | null;
  dest_stop_name_ar?: string | null;
  dest_walk_km: number;
  stops_between: number;
}

export interface ItineraryStep {
  /** "transit" for a ride; anything else is a walk. */
  mode: string;
  vehicleType?: string | null;
  line?: string | null;
  headsign?: string | null;
  departureTime?: string | null;
  arrivalTime?: string | null;
  departureStop?: string | null;
  arrivalStop?: string | null;
  originStopCode?: TransitId | null;
  destStopCode?: TransitId | null;
  routeId?: TransitId | null;
  originStopId?: TransitId | null;
  destStopId?: TransitId | null;
  instruction?: string | null;
  distanceMeters?: number | null;
  startLat?: number | null;
  startLon?: number | null;
  endLat?: number | null;
  endLon?: number | null;
}

export interface TransitItinerary {
  kind: string;
  usesTrain: boolean;
  durationSec?: number | null;
  walkOnly: boolean;
  steps: ItineraryStep[];
}

export interface TransitPlace {
  name: string;
  nameEn?: string | null;
  /** @needed */
  lat: number;
  /** @needed */
  lon: number;
}

/** Says when the wanted time lies past the last day of the timetable. */
export interface TimetableHorizon {
  outOfHorizon?: boolean;
  horizonEndDate?: string | null;
}
