import { useState } from 'react';
import { nutritionApi } from '../../shared/nutritionApi';
import { ReadableError } from '@/core/api/ReadableError';
import { useEdits } from '@/core/hooks/useEdits';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { failed } from '@/nutrition/shared/failed';
import { noted } from '@/nutrition/shared/noteFailure';
import { type DeclarationForm, formOf, lacksConfirmation, requestOf, withoutBlanks } from './declarationForm';

const read = (token: string) => noted('Doctor', nutritionApi.getDeficiencyDeclaration(token));

/** The declared deficiencies and the form that changes them. `onEmail` hears of the doctor's address. */
export function useDeclaration(onEmail: (address: string) => void) {
  const { t } = useTranslation();
  const saving = useSend(failed(t('nutrition.doctorSaveError'), 'belowLimit'));
  const loaded = useLoaded(['deficiency declaration'], read);
  const { data, failure, isLoading, reload } = loaded;
  const { form, change, save } = useEdits('doctor declaration', {
    loaded,
    formOf,
    async write(token, typed, stored) {
      // What is declared may only be known by now.
      if (lacksConfirmation(typed)) throw new ReadableError(t('nutrition.doctorValidationRequired'));
      const declaration = await nutritionApi.updateDeficiencyDeclaration(token, requestOf(formOf(stored), typed));
      if (declaration.deficiency_doctor_email) onEmail(declaration.deficiency_doctor_email);
      return () => declaration;
    },
  });

  const [storedEmail, setStoredEmail] = useState('');
  const { email } = formOf(data);
  if (email !== storedEmail) {
    setStoredEmail(email);
    onEmail(email);
  }

  const handleSave = (): void => {
    if (lacksConfirmation(form)) return void showDialog({ title: t('nutrition.doctorValidationRequired') });
    saving.send(
      save,
      () => void showDialog({ title: t('nutrition.doctorSaved'), message: t('nutrition.doctorSavedMsg') }),
    );
  };

  return {
    /** The last one read or saved. */
    declaration: data ?? null,
    form,
    change: (edited: Partial<DeclarationForm>): void => change(withoutBlanks(edited)),
    isLoading: isLoading || (!data && !failure),
    hasFailed: Boolean(failure),
    load: reload,
    save: handleSave,
    isSaving: saving.busy,
  };
}
