import i18n from '@/i18n';
import { authenticate } from '@/platform/phone/deviceLock';

export { hasBiometricHardware, isBiometricAvailable } from '@/platform/phone/deviceLock';

/** Asks the owner of the device to prove to be there; false when that failed or was called off. */
export const promptBiometric = (message: string): Promise<boolean> => authenticate(message, i18n.t('common.cancel'));
