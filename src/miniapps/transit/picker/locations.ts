/*
 * Builds the picker's common location shape from a geocoded place or from a station. The sublabel
 * sets apart equal labels: a place shows its English name, a station its number.
 */
import type { TransitCity, TransitPlace, TransitStop } from '../records';
import { stopName } from '../rules/names';
import { nearestCityLabel } from '../rules/places';
import type { TransitLocation } from '../types';

/**
 * An empty or zero code gives null too, so a bare "#" is not shown.
 */
const codeLabel = ({ code }: TransitStop) => (code ? `#${code}` : null);

export const placeLocation = ({ name, nameEn, lat, lon }: TransitPlace): TransitLocation => ({
  label: name,
  lat,
  lon,
  kind: 'place',
  sublabel: nameEn,
});

/** A station of a known city. */
export const stationLocation = (stop: TransitStop, language: string): TransitLocation => ({
  label: stopName(language, stop),
  lat: stop.lat,
  lon: stop.lon,
  kind: 'stop',
  sublabel: codeLabel(stop),
  stopId: stop.stop_id,
});

/** A station found by its number, which may stand in any city. */
export function numberedLocation(
  stop: TransitStop,
  cities: readonly TransitCity[] | undefined,
  language: string,
): TransitLocation {
  // Null when no cities are at hand; the label is then the station's name alone.
  const city = nearestCityLabel(stop.lat, stop.lon, cities, language);
  const name = stopName(language, stop);
  return { label: city ? `${name} — ${city}` : name, lat: stop.lat, lon: stop.lon, kind: 'stop', sublabel: codeLabel(stop) };
}
