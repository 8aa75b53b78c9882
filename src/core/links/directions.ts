import { openLink } from './openLink';

const MAPS = 'https://www.google.com/maps';

/** Waze itself where it is installed, or else its page. "ll=48.85,2.35" goes to a point, "q=…" to what is called so. */
export async function openWaze(target: string): Promise<void> {
  const query = `?${target}&navigate=yes`;
  if (!(await openLink(`waze://${query}`, ['waze']))) await openLink(`https://waze.com/ul${query}`);
}

/** Shows a place on the map, or the way there by car. */
export async function openMaps(place: string, origin?: string | null): Promise<void> {
  const there = encodeURIComponent(place);
  await openLink(
    origin
      ? `${MAPS}/dir/?api=1&origin=${encodeURIComponent(origin)}&destination=${there}&travelmode=driving`
      : `${MAPS}/search/?api=1&query=${there}`,
  );
}
