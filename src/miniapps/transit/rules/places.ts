import type { TransitCity, TransitStop } from '../records';
import type { GeoPoint } from '../types';
import { pickCityText } from './names';

const EARTH_DIAMETER_KM = 12_742;
const SAME_PLACE_KM = 0.15;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

export function haversineKm(lat1: number, lon1: number, lat2: number, lon2: number): number {
  const a =
    Math.sin(radians(lat2 - lat1) / 2) ** 2 +
    Math.cos(radians(lat1)) * Math.cos(radians(lat2)) * Math.sin(radians(lon2 - lon1) / 2) ** 2;
  return EARTH_DIAMETER_KM * Math.asin(Math.sqrt(a));
}

const kmBetween = (one: GeoPoint, other: GeoPoint) => haversineKm(one.lat, one.lon, other.lat, other.lon);

export function nearestCityLabel(
  lat: number,
  lon: number,
  cities: readonly TransitCity[] | undefined,
  language: string,
): string | null {
  let nearest: TransitCity | null = null;
  let least = Infinity;
  for (const city of cities ?? []) {
    const distance = (lat - city.lat) ** 2 + (lon - city.lon) ** 2;
    if (distance >= least) continue;
    nearest = city;
    least = distance;
  }
  return nearest && pickCityText(language, nearest);
}

/** The stops of one place, such as the two sides of a street: each lies close to the first of its cluster. */
export function clusterStops(stops: readonly TransitStop[]): TransitStop[][] {
  const clusters: TransitStop[][] = [];
  for (const stop of stops) {
    const cluster = clusters.find(([first]) => kmBetween(first!, stop) < SAME_PLACE_KM);
    if (cluster) cluster.push(stop);
    else clusters.push([stop]);
  }
  return clusters;
}

/** The shortest name says the place, the longer ones add a platform or a side. */
export function representativeOf(cluster: readonly TransitStop[]): TransitStop {
  return cluster.reduce((best, stop) => (stop.name.length < best.name.length ? stop : best));
}

/** The stop after which the rider is: of all stretches between two stops, the one with the least way around. */
export function segmentAt(position: GeoPoint, stops: readonly GeoPoint[]): number {
  let nearest = 0;
  let least = Infinity;
  for (let index = 0; index < stops.length - 1; index += 1) {
    const distance = kmBetween(position, stops[index]!) + kmBetween(position, stops[index + 1]!);
    if (distance >= least) continue;
    nearest = index;
    least = distance;
  }
  return nearest;
}
