import type { DeviceLock } from './deviceLock.types';

/** A browser has no device lock; "accept" or "refuse" under this key plays one that answers so. */
const played = () => localStorage.getItem('device-lock');

export const deviceLock: DeviceLock = {
  isEnrolled: async () => played() !== null,
  hasBiometricHardware: async () => played() !== null,
  prompt: async () => played() === 'accept',
};
