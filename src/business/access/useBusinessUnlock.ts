import { useEffect, useState } from 'react';
import { businessApi } from '@/core/api/businessApi';
import { errorMessage } from '@/core/api/errorTexts';
import { isBiometricAvailable, promptBiometric } from '@/core/auth/deviceAuthentication';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useTranslation } from '@/i18n';

/** The two ways into the business area: the device's own lock, else the backup password. */
export function useBusinessUnlock() {
  const { t } = useTranslation();
  const { businessAdminToken, unlockBusiness } = useAuth();
  const [deviceLockTried, setDeviceLockTried] = useState(false);
  const [passwordOffered, setPasswordOffered] = useState(false);
  const [hasPassword, setHasPassword] = useState<boolean | null>(null);
  const [statusFailed, setStatusFailed] = useState(false);
  const [readings, setReadings] = useState(0);
  const [error, setError] = useState<string | null>(null);
  const { busy: confirming, run } = useBusyAction();

  const statusToken = passwordOffered && hasPassword === null ? businessAdminToken : null;
  useEffect(() => {
    if (!statusToken) return undefined;
    let current = true;
    businessApi.securityStatus(statusToken).then(
      (status) => {
        if (!current) return;
        setHasPassword(Boolean(status.hasPassword));
        setStatusFailed(false);
      },
      () => current && setStatusFailed(true),
    );
    return () => void (current = false);
  }, [statusToken, readings]);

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

  async function confirmWithPassword(password: string): Promise<void> {
    if (!businessAdminToken || !password) return;
    setError(null);
    await run(
      async () => {
        await businessApi.confirmSecurityPassword(businessAdminToken, password);
        unlockBusiness();
      },
      (failure) => setError(errorMessage(failure, t('business.errorGeneric'))),
    );
  }

  function readStatus(): void {
    setStatusFailed(false);
    setReadings((count) => count + 1);
  }

  return {
    deviceLockTried,
    passwordOffered,
    hasPassword,
    statusFailed,
    error,
    confirming,
    tryDeviceLock,
    confirmWithPassword,
    readStatus,
  };
}
