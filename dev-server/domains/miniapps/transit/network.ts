/*
 * Builds the stops and lines from the seed once, at loading, and answers when a vehicle passes a
 * stop. No timetable is stored: a passage is worked out from the line's regular starts and the
 * offset of the stop. Its time is kept as seconds after the midnight of its service day, so
 * passages of different days must be compared through instantOfPassage.
 */
import type { TransitRoute, TransitStop } from '../../../../src/miniapps/transit/records';
import { distanceKm } from '../../../distance';
import { midnightIn } from '../../../../src/core/format/zones';
import { cities, lines, stops as seededStops, type LineSeed } from './network.seed';

export const ZONE = 'Asia/Jerusalem';

const FIRST_DEPARTURE = 5.5 * 3600;
/** After midnight, and still of the day before. */
const LAST_DEPARTURE = 25.25 * 3600;
const DETOUR = 1.25;
const FIRST_CODE = 20_001;

export interface Point {
  lat: number;
  lon: number;
}

export interface Line extends TransitRoute {
  route_id: string;
  stops: TransitStop[];
  /** Seconds from the first stop to each. */
  offsets: number[];
  everySeconds: number;
}

/** A vehicle at a stop of its line. */
export interface Passage {
  line: Line;
  trip: string;
  stopIndex: number;
  /** Since the midnight that began its service day. */
  seconds: number;
  /** That midnight. */
  day: number;
}

export const between = (one: Point, other: Point): number => distanceKm(one.lat, one.lon, other.lat, other.lon);

/**
 * Codes rise by 7 with each entry: 20001, 20008, 20015.
 */
export const stops: TransitStop[] = Object.entries(seededStops).map(([key, [name, name_en, name_ar, lat, lon]], index) => ({
  stop_id: key,
  name,
  name_en,
  name_ar,
  code: String(FIRST_CODE + index * 7),
  lat,
  lon,
}));

const stopOf = new Map(stops.map((stop) => [stop.stop_id, stop]));

const cityOf = (point: Point): string =>
  cities.reduce((nearest, city) => (between(city, point) < between(nearest, point) ? city : nearest)).name;

function lineOf(seed: LineSeed, index: number, direction: number): Line {
  const route = seed.stops.map((key) => stopOf.get(key)!);
  // The route is a fresh array from map, so reversing it leaves the seed in order for the other
  // direction.
  if (direction === 1) route.reverse();
  let seconds = 0;
  const offsets = route.map((stop, position) => {
    const before = route[position - 1];
    // Whole minutes, and at least one, so that offsets always rise along the line. 2 km at 17 km/h
    // gives 8.8, rounded to 9 minutes.
    if (before) seconds += Math.max(1, Math.round((between(before, stop) * DETOUR * 60) / seed.kmh)) * 60;
    return seconds;
  });
  return {
    route_id: `${index + 1}-${direction}`,
    route_type: seed.rail ? 2 : 3,
    short_name: seed.number,
    from_city: cityOf(route[0]!),
    to_city: cityOf(route.at(-1)!),
    agency_name: seed.agency,
    stops: route,
    offsets,
    everySeconds: seed.everyMinutes * 60,
  };
}

export const network: Line[] = lines.flatMap((seed, index) => [0, 1].map((direction) => lineOf(seed, index, direction)));

export const linesAt = (stopId: string): Line[] =>
  network.filter((line) => line.stops.some(({ stop_id }) => stop_id === stopId));

export const isServedBy = (stopId: string, routeType: number): boolean =>
  linesAt(stopId).some(({ route_type }) => route_type === routeType);

export const headsignOf = ({ stops: route }: Line) => {
  const last = route.at(-1)!;
  return { headsign: last.name, headsign_en: last.name_en, headsign_ar: last.name_ar };
};

/** When the line leaves a stop from an instant on, also with the last vehicles of the day before. */
export function passages(line: Line, stopIndex: number, from: number, limit: number): Passage[] {
  const found: Passage[] = [];
  // At 0:30 yesterday's service is at 24:30 and still running, so it is asked first; that also
  // keeps the result in order of time.
  for (const daysOn of [-1, 0]) {
    const day = midnightIn(ZONE, from, daysOn);
    const wanted = (from - day) / 1000 - line.offsets[stopIndex]!;
    // At 8:00, for a stop 600 seconds along a line that runs every 720: (28200 - 19800) / 720 is
    // 11.67, so vehicle 12 starts at 28440 and passes at 8:04.
    const first = Math.max(0, Math.ceil((wanted - FIRST_DEPARTURE) / line.everySeconds));
    for (let number = first; found.length < limit; number += 1) {
      const start = FIRST_DEPARTURE + number * line.everySeconds;
      if (start > LAST_DEPARTURE) break;
      const seconds = start + line.offsets[stopIndex]!;
      found.push({ line, trip: `${line.route_id}-${number}`, stopIndex, seconds, day });
    }
  }
  return found;
}

export const instantOfPassage = ({ day, seconds }: Pick<Passage, 'day' | 'seconds'>): number => day + seconds * 1000;

/** The same vehicle further along its line. */
export const laterOn = ({ line, stopIndex, seconds }: Passage, later: number): number =>
  seconds + line.offsets[later]! - line.offsets[stopIndex]!;
