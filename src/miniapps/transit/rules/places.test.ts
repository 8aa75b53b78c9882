/*
 * Checks the geometry of stops and cities with points laid out in kilometres along a line. Several
 * cases are ties, which fix that the earlier candidate wins.
 */
import type { TransitStop } from '../records';
import { clusterStops, haversineKm, nearestCityLabel, representativeOf, segmentAt } from './places';

/**
 * One kilometre in degrees of latitude, and on the equator of longitude too.
 */
const KM = 1 / 111.19;
const stop = (name: string, km: number): TransitStop => ({ stop_id: name, name, code: 1, lat: 32 + km * KM, lon: 34.8 });

test('a distance is measured on the globe', () => {
  expect(haversineKm(32.0853, 34.7818, 31.7683, 35.2137)).toBeCloseTo(53.9, 0);
});

test('a cluster reaches as far as its first stop, and its shortest name stands for it', () => {
  // "Far" is 0.1 km from "Center" but 0.2 km from "Central A", beyond the 0.15 km allowed from the
  // first stop.
  const clusters = clusterStops([stop('Central A', 0), stop('Center', 0.1), stop('Far', 0.2)]);
  expect(clusters.map((stops) => stops.map(({ name }) => name))).toEqual([['Central A', 'Center'], ['Far']]);
  expect(representativeOf(clusters[0]!).name).toBe('Center');
  expect(representativeOf([stop('one', 0), stop('two', 0)]).name).toBe('one');
});

// At km 1 the first two stretches both measure 1 km in all, so the earlier stays. At km 9 the last
// one wins with 7 + 6 = 13.
test.each([
  ['before the first stop', -0.3, 0],
  ['between two stops', 1.4, 1],
  ['on a stop between equal stretches', 1, 0],
  ['past the last stop', 9, 2],
])('a rider %s is on the right stretch', (_, km, segment) => {
  const stops = [0, 1, 2, 3].map((at) => ({ lat: 0, lon: at * KM }));
  expect(segmentAt({ lat: 0, lon: km * KM }, stops)).toBe(segment);
  expect(segmentAt({ lat: 0, lon: km * KM }, stops.slice(0, 1))).toBe(0);
});

test('without a list of cities there is no nearest one', () => {
  expect(nearestCityLabel(32, 34, undefined, 'fr')).toBeNull();
  const cities = [1, 2].map((lat) => ({ name: '', name_en: `City ${lat}`, lat, lon: 0 }));
  expect(nearestCityLabel(1.5, 0, cities, 'fr')).toBe('City 1');
});
