import type { Coordinates, Position } from './position.types';

const PATIENCE_MS = 30_000;

const locate = (options: PositionOptions) =>
  new Promise<Coordinates>((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      reject,
      options,
    );
  });

export const position: Position = {
  async askPermission() {
    try {
      // A browser has no other question than the position itself.
      await locate({ maximumAge: Infinity, timeout: PATIENCE_MS });
      return true;
    } catch (failure) {
      return (failure as GeolocationPositionError).code !== GeolocationPositionError.PERMISSION_DENIED;
    }
  },
  current: () => locate({ maximumAge: 10_000, timeout: PATIENCE_MS }),
  async follow(onMove) {
    const watch = navigator.geolocation.watchPosition(({ coords: { latitude, longitude } }) =>
      onMove({ latitude, longitude }),
    );
    return () => navigator.geolocation.clearWatch(watch);
  },
};
