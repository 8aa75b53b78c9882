import { useState } from 'react';
import { ApiError } from '@/core/api/ApiError';
import { errorMessage } from '@/core/api/errorTexts';
import { useAuth } from '@/core/auth/useAuth';
import { ddmmyyyyToIso } from '@/core/format/dates';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useTranslation } from '@/i18n';
import { handleOf } from './HandleField';

/** What stands in the way of the new account, when something does. */
type Obstacle = 'nameTaken' | 'noDeviceLock';

/** The form that makes an account out of a handle; everything typed stays after a failure. */
export function useSignUp() {
  const { t } = useTranslation();
  const { createAccount, unlock, skipBiometric } = useAuth();
  const [handle, setHandle] = useState('');
  const [birthDate, setBirthDate] = useState('');
  const [obstacle, setObstacle] = useState<Obstacle | null>(null);
  const [error, setError] = useState<string | null>(null);
  const { busy, run: runAlone } = useBusyAction();

  function run(action: () => Promise<void>, onFailure: (failure: unknown) => void): Promise<void> {
    setError(null);
    return runAlone(action, onFailure);
  }

  const showFailure = (failure: unknown) => setError(errorMessage(failure, t('login.errorCreateFailed')));

  function onCreateFailure(failure: unknown): void {
    if ((failure as { code?: unknown }).code === 'BIOMETRIC_UNAVAILABLE') setObstacle('noDeviceLock');
    else if (failure instanceof ApiError && failure.status === 409) setObstacle('nameTaken');
    else showFailure(failure);
  }

  return {
    handle,
    birthDate,
    obstacle,
    error,
    busy,
    setBirthDate,
    changeHandle: (value: string) => {
      setHandle(value);
      setBirthDate('');
      setObstacle(null);
    },
    create: async () => {
      if (!handle.trim()) {
        setError(t('login.errorNameRequired'));
        return;
      }
      setObstacle(null);
      await run(() => createAccount(handleOf(handle)), onCreateFailure);
    },
    createWithBirthDate: async () => {
      const date = ddmmyyyyToIso(birthDate.trim());
      if (!date) {
        setError(t('login.errorInvalidDob'));
        return;
      }
      await run(() => createAccount(handleOf(handle), date), showFailure);
    },
    createWithoutDeviceLock: async () => {
      await run(async () => {
        await skipBiometric();
        await createAccount(handleOf(handle), undefined, { skipBiometricCheck: true });
      }, onCreateFailure);
    },
    unlock: async () => {
      await run(unlock, (failure) => setError(errorMessage(failure, t('login.errorUnlockFailed'))));
    },
  };
}
