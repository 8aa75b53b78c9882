import i18n from '@/i18n';
import { deviceLock } from '@/platform/deviceLock';

/** A PIN, a pattern or a password counts as much as a fingerprint. */
export const isBiometricAvailable = (): Promise<boolean> => deviceLock.isEnrolled();

export const hasBiometricHardware = (): Promise<boolean> => deviceLock.hasBiometricHardware();

export const promptBiometric = (message: string): Promise<boolean> => deviceLock.prompt(message, i18n.t('common.cancel'));
