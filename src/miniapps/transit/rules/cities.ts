/*
 * Searches the cities by typed text and turns a city into a location. Both use the label in the
 * rider's language, so the text searched is the text shown.
 */
import type { TransitCity } from '../records';
import { fold } from '@/core/format/fold';
import type { TransitLocation } from '../types';
import { pickCityText } from './names';

const MOST_CITIES = 40;

/**
 * In English the label is already the English name, so a sublabel would repeat it.
 */
export const cityLocation = (city: TransitCity, language: string): TransitLocation => ({
  label: pickCityText(language, city),
  lat: city.lat,
  lon: city.lon,
  kind: 'place',
  sublabel: language === 'en' ? null : (city.name_en ?? null),
});

/** Cities whose name holds what was typed, accents and case aside; the earlier in the name, the higher. */
export function findCities(cities: readonly TransitCity[], typed: string, language: string): TransitCity[] {
  const wanted = fold(typed);
  // An empty text stands at position 0 in any label, so without this line blank input would match
  // each city.
  if (!wanted) return [];
  return cities
    .map((city) => {
      const label = pickCityText(language, city);
      return { city, label, position: fold(label).indexOf(wanted) };
    })
    .filter(({ position }) => position >= 0)
    .sort((one, other) => one.position - other.position || one.label.localeCompare(other.label))
    .slice(0, MOST_CITIES)
    .map(({ city }) => city);
}
