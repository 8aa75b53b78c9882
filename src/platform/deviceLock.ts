import { authenticateAsync, getEnrolledLevelAsync, hasHardwareAsync, SecurityLevel } from 'expo-local-authentication';
import type { DeviceLock } from './deviceLock.types';

export const deviceLock: DeviceLock = {
  isEnrolled: async () => (await getEnrolledLevelAsync()) !== SecurityLevel.NONE,
  hasBiometricHardware: () => hasHardwareAsync(),
  prompt: async (promptMessage, cancelLabel) => (await authenticateAsync({ promptMessage, cancelLabel })).success,
};
