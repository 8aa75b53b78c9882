import type { Coordinates, Position } from './position.types';

const PATIENCE_MS = 30_000;

const FRESH_MS = 10_000;

const locate = () =>
  new Promise<Coordinates>((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      reject,
      { maximumAge: FRESH_MS, timeout: PATIENCE_MS },
    );
  });

/**
 * What the question for permission found. A second question right behind the first would wait until the device moves:
 * browsers report a place that stays the same only once.
 */
let found: { at: number; coordinates: Coordinates } | undefined;

export const position: Position = {
  async askPermission() {
    try {
      // A browser has no other question than the position itself.
      const coordinates = await locate();
      found = { at: Date.now(), coordinates };
      return true;
    } catch (failure) {
      return (failure as GeolocationPositionError).code !== GeolocationPositionError.PERMISSION_DENIED;
    }
  },
  async current() {
    const known = found;
    found = undefined;
    return known && Date.now() - known.at < FRESH_MS ? known.coordinates : locate();
  },
  async follow(onMove) {
    // A browser may keep silent until the first step.
    position.current().then(onMove, () => {});
    const watch = navigator.geolocation.watchPosition(({ coords: { latitude, longitude } }) =>
      onMove({ latitude, longitude }),
    );
    return () => navigator.geolocation.clearWatch(watch);
  },
};
