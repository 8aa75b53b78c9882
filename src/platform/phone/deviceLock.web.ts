import type { Authenticate, HasBiometricHardware, IsBiometricAvailable } from './deviceLock.types';

/** A browser has no device lock; "accept" or "refuse" under this key plays one that answers so. */
const played = () => localStorage.getItem('device-lock');

export const isBiometricAvailable: IsBiometricAvailable = async () => played() !== null;
export const hasBiometricHardware: HasBiometricHardware = async () => played() !== null;
export const authenticate: Authenticate = async () => played() === 'accept';
