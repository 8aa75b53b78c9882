import { useState } from 'react';
import { businessApi } from '../shared/businessApi';
import { isBiometricAvailable, promptBiometric } from '@/core/auth/deviceAuthentication';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { useTranslation } from '@/i18n';

/** The two ways into the business area: the device's own lock, else the backup password. */
export function useBusinessUnlock() {
  const { t } = useTranslation();
  const { unlockBusiness } = useAuth();
  const [deviceLockTried, setDeviceLockTried] = useState(false);
  const [passwordOffered, setPasswordOffered] = useState(false);
  const status = useLoaded(passwordOffered ? ['password status'] : null, businessApi.securityStatus, {
    as: 'business',
    onFocus: false,
  });
  const { busy, error, setError, send } = useSend(t('business.errorGeneric'), { as: 'business', inPage: true });

  async function tryDeviceLock(): Promise<void> {
    setError(null);
    try {
      const passed = (await isBiometricAvailable()) && (await promptBiometric(t('business.unlockPrompt')));
      setDeviceLockTried(true);
      if (passed) unlockBusiness();
      else setPasswordOffered(true);
    } catch {
      // Without an answer from the device nothing changes; the button asks it again.
    }
  }

  function confirmWithPassword(password: string): void {
    if (password) send((adminToken) => businessApi.confirmSecurityPassword(adminToken, password), unlockBusiness);
  }

  return {
    deviceLockTried,
    passwordOffered,
    status,
    error,
    confirming: busy,
    tryDeviceLock,
    confirmWithPassword,
  };
}
