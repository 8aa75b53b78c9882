import {
  Accuracy,
  geocodeAsync,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  requestForegroundPermissionsAsync,
  reverseGeocodeAsync,
  watchPositionAsync,
} from 'expo-location';
import type { Position } from './position.types';

const PATIENCE_MS = 30_000;

export const position: Position = {
  async askPermission() {
    // Each question takes the app out of the front for a moment, also one that Android answers by itself.
    const { android } = await getForegroundPermissionsAsync();
    return android?.accuracy === 'fine' || (await requestForegroundPermissionsAsync()).granted;
  },
  async current() {
    let timer: ReturnType<typeof setTimeout> | undefined;
    // Indoors the phone may search without end.
    const lost = new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new Error('No position found')), PATIENCE_MS);
    });
    try {
      const { latitude, longitude } = (await Promise.race([getCurrentPositionAsync(), lost])).coords;
      return { latitude, longitude };
    } finally {
      clearTimeout(timer);
    }
  },
  async find(place) {
    const [found] = await geocodeAsync(place);
    return found ? { latitude: found.latitude, longitude: found.longitude } : null;
  },
  async cityAt(place) {
    const [found] = await reverseGeocodeAsync(place);
    return found?.city ?? null;
  },
  async follow(onMove) {
    const subscription = await watchPositionAsync(
      { accuracy: Accuracy.Balanced, timeInterval: 8000, distanceInterval: 25 },
      ({ coords: { latitude, longitude } }) => onMove({ latitude, longitude }),
    );
    return () => subscription.remove();
  },
};
