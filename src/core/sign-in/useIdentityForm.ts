import { useState } from 'react';
import { ddmmyyyyToIso } from '@/core/format/dates';
import { useSend } from '@/core/hooks/useSend';
import { type TextKey, useTranslation } from '@/i18n';
import { handleOf } from './HandleField';

/** A form that names an account by its handle and its owner's date of birth; what was typed stays after a failure. */
export function useIdentityForm(failureText: TextKey) {
  const { t } = useTranslation();
  const { busy, error, setError, send } = useSend(t(failureText), { as: 'anyone', inPage: true });
  const [handle, setHandle] = useState('');
  const [birthDate, setBirthDate] = useState('');

  function submit(signIn: (handle: string, date: string) => Promise<void>, isComplete = true): void {
    const date = ddmmyyyyToIso(birthDate.trim());
    if (!handle.trim() || !isComplete) return setError(t('loginOtherDevice.errorRequired'));
    if (!date) return setError(t('loginOtherDevice.errorInvalidDob'));
    send(() => signIn(handleOf(handle), date));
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
