import { formEncoded } from '@/core/api/query';
import { openLink } from '@/core/links/openLink';

const DIRECTIONS = 'https://www.google.com/maps/dir/';

const point = (lat: number, lon: number) => `${lat},${lon}`;

/** Shows the way on foot in the phone's maps; from where the phone is when no start is known. */
export async function openWalkingDirections(
  lat: number,
  lon: number,
  fromLat?: number | null,
  fromLon?: number | null,
): Promise<void> {
  const origin = typeof fromLat === 'number' && typeof fromLon === 'number' ? point(fromLat, fromLon) : undefined;
  await openLink(`${DIRECTIONS}?${formEncoded({ api: 1, destination: point(lat, lon), travelmode: 'walking', origin })}`);
}
