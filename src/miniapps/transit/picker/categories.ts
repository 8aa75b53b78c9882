/*
 * Turns a category of stops into the stops of one city, in one of two ways. A category with a
 * route type asks what runs near the city, in growing circles; one with terms sends a text search
 * for each term and merges the answers by stop id.
 */
import type { TransitStop } from '../records';
import { transitApi } from '../transitApi';
import type { TextKey } from '@/i18n';
import { RAIL } from '../rules/names';
import type { GeoPoint } from '../types';

export interface TransitCategory {
  label: TextKey;
  icon: string;
  /** What the Hebrew names of such stops hold; without it, stops are found by what runs there. */
  terms?: readonly string[];
  routeType?: number;
}

export const TRANSIT_CATEGORIES: readonly TransitCategory[] = [
  { label: 'transit.categoryCentral', icon: '🚏', terms: ['מרכזית'] },
  { label: 'transit.categoryTrain', icon: '🚆', routeType: RAIL },
  { label: 'transit.categoryAirport', icon: '✈️', terms: ['נתב"ג', 'נמל תעופה רמון'] },
  { label: 'transit.categoryMall', icon: '🏬', terms: ['קניון'] },
  { label: 'transit.categoryHospital', icon: '🏥', terms: ['בית חולים'] },
  { label: 'transit.categoryTerminal', icon: '🚌', terms: ['מסוף'] },
];

const LIMIT_BY_NAME = 20;
const LIMIT_BY_TYPE = 10;
/**
 * Must grow: the search ends at the first circle that holds a stop, so 25 km is asked for only
 * when 8 km gave nothing.
 */
const RADII_KM = [8, 25];

/** The stops of a category in a city, each once. */
export async function findCategoryStops(
  token: string,
  { terms = [], routeType }: TransitCategory,
  city: GeoPoint,
): Promise<TransitStop[]> {
  if (routeType !== undefined) {
    for (const radius of RADII_KM) {
      const { stops } = await transitApi.stopsNear(token, city.lat, city.lon, radius, LIMIT_BY_TYPE, routeType);
      if (stops.length > 0) return stops;
    }
    return [];
  }
  // The searches run side by side, and one that fails fails the whole lookup. Without terms
  // nothing is asked and the result is empty.
  const answers = await Promise.all(terms.map((term) => transitApi.searchStops(token, term, LIMIT_BY_NAME, city)));
  const found = new Map(answers.flatMap(({ stops }) => stops).toReversed().map((stop) => [stop.stop_id, stop]));
  return [...found.values()].toReversed();
}
