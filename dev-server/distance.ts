/**
 * Computes the great-circle distance in kilometres between two points given in degrees, with the
 * haversine formula on a sphere of radius 6371 km.
 */
const EARTH_KM = 6371;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

export function distanceKm(latitude: number, longitude: number, otherLatitude: number, otherLongitude: number): number {
  const half = (one: number, other: number) => Math.sin(radians(other - one) / 2) ** 2;
  const chord =
    half(latitude, otherLatitude) +
    Math.cos(radians(latitude)) * Math.cos(radians(otherLatitude)) * half(longitude, otherLongitude);
  return 2 * EARTH_KM * Math.asin(Math.sqrt(chord));
}
