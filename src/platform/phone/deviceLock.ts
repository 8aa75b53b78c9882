import { authenticateAsync, getEnrolledLevelAsync, hasHardwareAsync, SecurityLevel } from 'expo-local-authentication';
import type { Authenticate, HasBiometricHardware, IsBiometricAvailable } from './deviceLock.types';

export const isBiometricAvailable: IsBiometricAvailable = async () =>
  (await getEnrolledLevelAsync()) !== SecurityLevel.NONE;

export const hasBiometricHardware: HasBiometricHardware = () => hasHardwareAsync();

export const authenticate: Authenticate = async (promptMessage, cancelLabel) =>
  (await authenticateAsync({ promptMessage, cancelLabel })).success;
