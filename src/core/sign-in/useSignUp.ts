import { useState } from 'react';
import { ApiError } from '@/core/api/ApiError';
import { errorMessage } from '@/core/api/errorTexts';
import { wasUnanswered } from '@/core/api/unanswered';
import { useAuth } from '@/core/auth/useAuth';
import { ddmmyyyyToIso } from '@/core/format/dates';
import { useSend } from '@/core/hooks/useSend';
import { useTranslation } from '@/i18n';
import { handleOf } from './HandleField';
import { isWithoutDeviceLock } from './NoDeviceLockPanel';

/** What stands in the way of the new account, when something does. */
type Obstacle = 'nameTaken' | 'nameMaybeOwn' | 'noDeviceLock';

/** The handle whose account may exist: the answer to its sign-up got lost. */
let doubtful: string | null = null;

/** The form that makes an account out of a handle; everything typed stays after a failure. */
export function useSignUp() {
  const { t } = useTranslation();
  const { createAccount, unlock, skipBiometric } = useAuth();
  const [handle, setHandle] = useState('');
  const [birthDate, setBirthDate] = useState('');
  const [obstacle, setObstacle] = useState<Obstacle | null>(null);

  function explain(failure: unknown): string | void {
    if (isWithoutDeviceLock(failure)) setObstacle('noDeviceLock');
    else if (failure instanceof ApiError && failure.status === 409) {
      setObstacle(handleOf(handle) === doubtful ? 'nameMaybeOwn' : 'nameTaken');
    } else {
      if (wasUnanswered(failure)) doubtful = handleOf(handle);
      return errorMessage(failure, t('login.errorCreateFailed'));
    }
  }
  const { busy, error, setError, send } = useSend(explain, { as: 'anyone', inPage: true });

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
    create: (): void => {
      if (!handle.trim()) return setError(t('login.errorNameRequired'));
      setObstacle(null);
      send(() => createAccount(handleOf(handle)));
    },
    createWithBirthDate: (): void => {
      const date = ddmmyyyyToIso(birthDate.trim());
      if (!date) return setError(t('login.errorInvalidDob'));
      send(() => createAccount(handleOf(handle), date), undefined, { words: t('login.errorCreateFailed') });
    },
    /** What stood in the way is no longer there. */
    goOn: () => setObstacle(null),
    createWithoutDeviceLock: () =>
      send(async () => {
        await skipBiometric();
        await createAccount(handleOf(handle), undefined, { skipBiometricCheck: true });
      }),
    unlock: () => send(unlock, undefined, { words: t('login.errorUnlockFailed') }),
  };
}
