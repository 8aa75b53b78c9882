import { useState } from 'react';
import { nutritionApi } from '@/core/api/nutritionApi';
import { isEqual } from '@/core/hooks/keepEqual';
import { useKept } from '@/core/hooks/useKept';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { failed } from '@/nutrition/shared/failed';
import { noted } from '@/nutrition/shared/noteFailure';
import {
  changesBetween,
  emptyForm,
  formOf,
  lacksConfirmation,
  requestOf,
  withChanges,
  type DeclarationChanges,
  type DeclarationForm,
} from './declarationForm';

const read = (token: string) => noted('Doctor', nutritionApi.getDeficiencyDeclaration(token));

/** The declared deficiencies and the form that changes them. `onEmail` hears of the doctor's address. */
export function useDeclaration(onEmail: (address: string) => void) {
  const { t } = useTranslation();
  const saving = useSend(failed(t('nutrition.doctorSaveError'), 'belowLimit'));
  const { data, failure, isLoading, reload, change: changeHeld } = useLoaded(['deficiency declaration'], read);
  const [changes, setChanges] = useKept<DeclarationChanges>('doctor declaration', {});
  const stored = data ? formOf(data) : emptyForm;
  const form = withChanges(stored, changes);

  const [storedEmail, setStoredEmail] = useState('');
  if (stored.email !== storedEmail) {
    setStoredEmail(stored.email);
    onEmail(stored.email);
  }

  const askForConfirmation = () => void showDialog({ title: t('nutrition.doctorValidationRequired') });

  /** Null where the confirmation is still missing. */
  async function write(token: string) {
    // A list that was never read must not be written over.
    const before = formOf(data ?? (await nutritionApi.getDeficiencyDeclaration(token)));
    const complete = withChanges(before, changes);
    if (lacksConfirmation(complete)) return null;
    const declaration = await nutritionApi.updateDeficiencyDeclaration(token, requestOf(before, complete));
    return { before, declaration };
  }

  const save = (): void => {
    if (lacksConfirmation(form)) return askForConfirmation();
    saving.send(write, async (written) => {
      if (!written) {
        askForConfirmation();
        return reload();
      }
      const { before, declaration } = written;
      if (data) changeHeld(() => declaration);
      else await reload();
      // What was typed meanwhile stays.
      setChanges((now) => (isEqual(now, changes) ? {} : changesBetween(formOf(declaration), withChanges(before, now))));
      if (declaration.deficiency_doctor_email) onEmail(declaration.deficiency_doctor_email);
      void showDialog({ title: t('nutrition.doctorSaved'), message: t('nutrition.doctorSavedMsg') });
    });
  };

  return {
    /** The last one read or saved. */
    declaration: data ?? null,
    form,
    change: (edited: Partial<DeclarationForm>): void =>
      setChanges((now) => changesBetween(stored, { ...withChanges(stored, now), ...edited })),
    isLoading: isLoading || (!data && !failure),
    hasFailed: Boolean(failure),
    load: reload,
    save,
    isSaving: saving.busy,
  };
}
