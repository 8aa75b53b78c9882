import { Vibration } from 'react-native';

/** A length in milliseconds, or pauses and lengths in turn, beginning with a pause. */
export function vibrate(pattern: number | number[], repeat = false): void {
  Vibration.vibrate(pattern, repeat);
}

export const stopVibration = () => Vibration.cancel();
