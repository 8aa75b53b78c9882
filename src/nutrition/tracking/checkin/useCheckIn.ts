import { nutritionApi } from '@/core/api/nutritionApi';
import type { useKept } from '@/core/hooks/useKept';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { failed } from '../../shared/failed';
import { noted } from '../../shared/noteFailure';
import { changedSince, checkInOf, formOf, type CheckInForm } from './checkInForm';

/** What was typed and not saved, by day. */
export type Drafts = Record<string, Partial<CheckInForm>>;

/** The check-in of one day. What was typed for a day waits there until it is saved. */
export function useCheckIn(day: string, [drafts, setDrafts]: ReturnType<typeof useKept<Drafts>>) {
  const { t } = useTranslation();
  const { busy, send } = useSend(failed(t('common.unknownError'), 'belowLimit'));
  const { data, failure, reload, change } = useLoaded(['check-ins'], (access) =>
    noted('CheckIn', nutritionApi.getCheckIns(access)),
  );
  const stored = data?.check_ins?.find(({ check_in_date }) => check_in_date.slice(0, 10) === day);
  const form = { ...formOf(stored), ...drafts[day] };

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
        setDrafts(({ [day]: typed, ...others }) => {
          const left = changedSince(typed, form);
          return left ? { ...others, [day]: left } : others;
        });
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
    edit: (changes: Partial<CheckInForm>): void => setDrafts((all) => ({ ...all, [day]: { ...all[day], ...changes } })),
    isSaving: busy,
    save,
  };
}
