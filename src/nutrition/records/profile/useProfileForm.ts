import { useState } from 'react';
import { nutritionApi } from '../../shared/nutritionApi';
import type { NutritionProfile } from './records';
import { useEdits } from '@/core/hooks/useEdits';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { failed } from '@/nutrition/shared/failed';
import { noted } from '@/nutrition/shared/noteFailure';
import { computeCalorieGoalOptions, type CalorieGoalOption } from './calorieTargets';
import { changesOf, formOf, recordOf, type NumberKey } from './profileForm';

/** The nutrition profile as it is edited; `onSaved` follows once the service has all of it. */
export function useProfileForm(onSaved: () => unknown) {
  const { t } = useTranslation();
  const saving = useSend(failed(t('nutrition.errorGeneric'), 'belowLimit'));
  const loaded = useLoaded(['nutrition profile'], (access) =>
    noted('NutritionProfile', nutritionApi.getProfile(access)),
  );
  const { form, change, save } = useEdits('nutrition profile', {
    loaded,
    formOf: (stored) => formOf(stored?.profile),
    async write(token, typed) {
      const changes = changesOf(typed);
      await nutritionApi.updateProfile(token, changes);
      return (held) => ({ ...held, profile: { ...held.profile, ...changes } });
    },
    forgotten: ['dietary_tags', 'notify_nutrition', 'progressive_goal_enabled', 'progressive_achievements_public'],
  });
  const [goals, setGoals] = useState<CalorieGoalOption[] | null>(null);

  const defaultBirthYear = loaded.data?.defaults?.default_birth_year;
  // Who empties the field wants to see it empty.
  const hasDefaultYear = Boolean(defaultBirthYear) && !form.birth_year && form.birth_year !== '';

  const calculate = (): void => {
    const record = recordOf(form);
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

  return {
    loaded,
    form,
    change: (fields: NutritionProfile, isLate = false): void => change(formOf(fields), isLate),
    /** What the service has stored by itself. */
    changeStored: (fields: NutritionProfile): void =>
      loaded.change((held) => ({ ...held, profile: { ...held.profile, ...fields } })),
    /** For one number field: what it shows, and what a key does. */
    numberField: (key: NumberKey) => ({
      value: key === 'birth_year' && hasDefaultYear ? String(defaultBirthYear) : (form[key] ?? ''),
      onChange: (text: string) => change({ [key]: text }),
    }),
    hasDefaultYear,
    goals,
    closeGoals: () => setGoals(null),
    calculate,
    save: () =>
      saving.send(save, (isAll) => {
        void showDialog({ title: t('nutrition.bioSaved'), message: t('nutrition.bioSavedMsg') });
        if (isAll) onSaved();
      }),
    isSaving: saving.busy,
  };
}

export type ProfileEditor = ReturnType<typeof useProfileForm>;
