import { useEffect, useState } from 'react';
import { nutritionApi } from '@/core/api/nutritionApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { failed } from '../../shared/failed';
import { noted } from '../../shared/noteFailure';
import { changedSince, checkInOf, formOf, type CheckInForm } from './checkInForm';

type Typed = Record<string, Partial<CheckInForm> | undefined>;

/** By account: who leaves the page finds what was typed when coming back. */
const unsaved = new Map<number | undefined, Typed>();

/** The check-in of one day. What was typed for a day waits there until it is saved. */
export function useCheckIn(day: string) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const { busy, send } = useSend(failed(t('common.unknownError'), 'belowLimit'));
  const { data, failure, reload, change } = useLoaded(['check-ins'], (access) =>
    noted('CheckIn', nutritionApi.getCheckIns(access)),
  );
  const [typed, setTyped] = useState<Typed>(() => unsaved.get(user?.id) ?? {});
  useEffect(() => void unsaved.set(user?.id, typed), [user?.id, typed]);
  const stored = data?.check_ins?.find(({ check_in_date }) => check_in_date.slice(0, 10) === day);
  const form = { ...formOf(stored), ...typed[day] };

  function save(): void {
    const checkIn = checkInOf(day, form);
    if (!checkIn) {
      void showDialog({ title: t('nutrition.errorGeneric'), message: `Poids ce matin (kg) : ${form.weight}` });
      return;
    }
    send(
      (token) => nutritionApi.upsertCheckIn(token, checkIn),
      () => {
        change(({ check_ins = [] }) => ({
          check_ins: [checkIn, ...check_ins.filter(({ check_in_date }) => check_in_date.slice(0, 10) !== day)],
        }));
        setTyped((all) => ({ ...all, [day]: changedSince(all[day], form) }));
        void showDialog({ title: t('nutrition.checkinSaved') });
        void reload();
      },
    );
  }

  return {
    /** Whether the stored check-ins are known: nothing may be saved over them before. */
    isKnown: data !== undefined,
    failure,
    reload,
    form,
    edit: (changes: Partial<CheckInForm>): void => setTyped((all) => ({ ...all, [day]: { ...all[day], ...changes } })),
    isSaving: busy,
    save,
  };
}
