import { useRef, useState } from 'react';
import { nutritionApi } from '@/core/api/nutritionApi';
import type { NutritionProfile } from '@/core/api/records/nutrition';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { failed } from '@/nutrition/shared/failed';
import { noted } from '@/nutrition/shared/noteFailure';
import { computeCalorieGoalOptions, type CalorieGoalOption } from './calorieTargets';
import { changesOf, shownNumber, withFields, withNumber, type NumberKey, type ProfileForm } from './profileForm';

/** The nutrition profile as it is edited; `onSaved` follows once the service has all of it. */
export function useProfileForm(onSaved: () => unknown) {
  const { t } = useTranslation();
  const saving = useSend(failed(t('nutrition.errorGeneric'), 'belowLimit'));
  const loaded = useLoaded(['nutrition profile'], (access) =>
    noted('NutritionProfile', nutritionApi.getProfile(access)),
  );
  /** Laid over what the service holds: another screen may have changed it since, and it stays the user's last word. */
  const [edits, setEdits] = useState<ProfileForm>({ record: {}, typed: {} });
  const [goals, setGoals] = useState<CalorieGoalOption[] | null>(null);

  const form: ProfileForm = { record: { ...loaded.data?.profile, ...edits.record }, typed: edits.typed };
  const editCount = useRef(0);
  const edit = (update: (now: ProfileForm) => ProfileForm): void => {
    editCount.current += 1;
    setEdits(update);
  };
  const change = (fields: NutritionProfile): void => edit((now) => withFields(now, fields));

  const defaultBirthYear = loaded.data?.defaults?.default_birth_year;
  const hasDefaultYear = Boolean(defaultBirthYear) && !form.record.birth_year && form.typed.birth_year === undefined;

  const calculate = (): void => {
    const { record } = form;
    const targets = computeCalorieGoalOptions(
      hasDefaultYear ? { ...record, birth_year: defaultBirthYear } : record,
      new Date().getFullYear(),
    );
    if (targets && 'missing' in targets) {
      void showDialog({ title: 'Données manquantes', message: ["Renseignez d'abord :", ...targets.missing].join('\n') });
    } else if (targets) {
      setGoals(targets.options);
    }
  };

  const save = (): void => {
    const sentEdits = editCount.current;
    saving.send(
      (token) => nutritionApi.updateProfile(token, changesOf(form)),
      () => {
        void showDialog({ title: t('nutrition.bioSaved'), message: t('nutrition.bioSavedMsg') });
        // What was changed meanwhile is still to be saved.
        if (editCount.current === sentEdits) onSaved();
      },
    );
  };

  return {
    loaded,
    form,
    record: form.record,
    change,
    /** For one number field: what it shows, and what a key does. */
    numberField: (key: NumberKey) => ({
      value: key === 'birth_year' && hasDefaultYear ? String(defaultBirthYear) : shownNumber(form, key),
      onChange: (text: string) => edit((now) => withNumber(now, key, text)),
    }),
    hasDefaultYear,
    goals,
    closeGoals: () => setGoals(null),
    calculate,
    save,
    isSaving: saving.busy,
  };
}

export type ProfileEditor = ReturnType<typeof useProfileForm>;
