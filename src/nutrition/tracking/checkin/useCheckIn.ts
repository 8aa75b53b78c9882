import { nutritionApi } from '../../shared/nutritionApi';
import type { DailyCheckIn } from './records';
import { useEdits } from '@/core/hooks/useEdits';
import type { Loaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { failed } from '../../shared/failed';
import { checkInOf, formOf } from './checkInForm';

export type CheckIns = Loaded<{ check_ins?: DailyCheckIn[] }>;

/** Where what was typed for a day waits until it is saved. */
export const checkInDraft = (day: string): string => `check-in of ${day}`;

/** The check-in of one day. */
export function useCheckIn(day: string, loaded: CheckIns) {
  const { t } = useTranslation();
  const { busy, send } = useSend(failed(t('common.unknownError'), 'belowLimit'));
  const isOfDay = ({ check_in_date }: DailyCheckIn) => check_in_date.slice(0, 10) === day;
  const { form, change, save } = useEdits(checkInDraft(day), {
    loaded,
    formOf: (stored) => formOf(stored?.check_ins?.find(isOfDay)),
    async write(token, typed) {
      const checkIn = checkInOf(day, typed)!;
      await nutritionApi.upsertCheckIn(token, checkIn);
      return ({ check_ins = [] }) => ({ check_ins: [checkIn, ...check_ins.filter((other) => !isOfDay(other))] });
    },
  });

  function handleSave(): void {
    if (checkInOf(day, form)) return send(save, () => void showDialog({ title: t('nutrition.checkinSaved') }));
    void showDialog({ title: t('nutrition.errorGeneric'), message: `Poids ce matin (kg) : ${form.weight}` });
  }

  return { form, edit: change, isSaving: busy, save: handleSave };
}
