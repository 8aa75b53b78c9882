import { useState } from 'react';
import { nutritionApi } from '@/core/api/nutritionApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { showDialog } from '@/core/ui/over/dialog';
import i18n from '@/i18n';
import { failed } from '@/nutrition/shared/failed';
import { noted } from '@/nutrition/shared/noteFailure';
import { changesOf, emptyForm, formOf, lacksConfirmation, typedOver, type DeclarationForm } from './declarationForm';

/** Each reading fills the form anew; what a save answers doesn't. */
const read = async (token: string) => ({
  declaration: await noted('Doctor', nutritionApi.getDeficiencyDeclaration(token)),
  reading: Symbol('reading'),
});

/** The declared deficiencies and the form that changes them. `onEmail` hears of the doctor's address. */
export function useDeclaration(onEmail: (address: string) => void) {
  const saving = useSend(failed(i18n.t('nutrition.doctorSaveError'), 'belowLimit'));
  const { data, failure, isLoading, reload, change: changeHeld } = useLoaded(['deficiency declaration'], read);
  const [form, setForm] = useState<DeclarationForm>(emptyForm);
  const [filledFrom, setFilledFrom] = useState<symbol | null>(null);

  if (data && data.reading !== filledFrom) {
    const stored = formOf(data.declaration);
    setFilledFrom(data.reading);
    setForm(filledFrom === null ? typedOver(stored, form) : stored);
    onEmail(stored.email);
  }

  const askForConfirmation = () => void showDialog({ title: i18n.t('nutrition.doctorValidationRequired') });

  /** Null where the confirmation is still missing. */
  async function write(token: string) {
    let complete = form;
    if (!data) {
      // A list that was never read must not be written over.
      complete = typedOver(formOf(await nutritionApi.getDeficiencyDeclaration(token)), form);
      setForm(complete);
    }
    if (lacksConfirmation(complete)) return null;
    const declaration = await nutritionApi.updateDeficiencyDeclaration(token, changesOf(complete));
    return { declaration, email: complete.email.trim() || declaration.deficiency_doctor_email };
  }

  const save = (): void => {
    if (lacksConfirmation(form)) return askForConfirmation();
    saving.send(write, async (written) => {
      if (!written) {
        askForConfirmation();
        return reload();
      }
      const { declaration, email } = written;
      if (data) changeHeld((held) => ({ ...held, declaration }));
      else await reload();
      if (email) onEmail(email);
      void showDialog({ title: i18n.t('nutrition.doctorSaved'), message: i18n.t('nutrition.doctorSavedMsg') });
    });
  };

  return {
    /** The last one read or saved. */
    declaration: data?.declaration ?? null,
    form,
    change: (changes: Partial<DeclarationForm>): void => setForm((now) => ({ ...now, ...changes })),
    isLoading: isLoading || (!data && !failure),
    hasFailed: Boolean(failure),
    load: reload,
    save,
    isSaving: saving.busy,
  };
}
