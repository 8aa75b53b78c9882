import type { TransitId } from './records';

export interface GeoPoint {
  lat: number;
  lon: number;
}

/** Where a journey begins or ends, or what a search found. */
export interface TransitLocation extends GeoPoint {
  label: string;
  kind?: 'place' | 'stop';
  sublabel?: string | null;
  /** Of a station that was found by name. */
  stopId?: TransitId;
}

/** What the phone keeps of a search. */
export interface TransitSavedSearch {
  origin: TransitLocation | null;
  destination: TransitLocation | null;
  departureAtMs: number;
}
