import { useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { ddmmyyyyToIso } from '@/core/format/dates';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { type TextKey, useTranslation } from '@/i18n';
import { handleOf } from './HandleField';

/** A form that names an account by its handle and its owner's date of birth; what was typed stays after a failure. */
export function useIdentityForm(failureText: TextKey) {
  const { t } = useTranslation();
  const { busy, run } = useBusyAction();
  const [handle, setHandle] = useState('');
  const [birthDate, setBirthDate] = useState('');
  const [error, setError] = useState<string | null>(null);

  function submit(send: (handle: string, date: string) => Promise<void>, isComplete = true): void {
    const date = ddmmyyyyToIso(birthDate.trim());
    if (!handle.trim() || !isComplete) return setError(t('loginOtherDevice.errorRequired'));
    if (!date) return setError(t('loginOtherDevice.errorInvalidDob'));
    setError(null);
    void run(
      () => send(handleOf(handle), date),
      (failure) => setError(errorMessage(failure, t(failureText))),
    );
  }

  const fields = {
    handle,
    onChangeHandle: setHandle,
    birthDate,
    onChangeBirthDate: setBirthDate,
    editable: !busy,
  };
  return { fields, busy, error, submit };
}
