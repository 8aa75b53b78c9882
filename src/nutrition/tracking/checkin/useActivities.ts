import { useState } from 'react';
import { nutritionApi } from '@/core/api/nutritionApi';
import { errorMessage } from '@/core/api/errorTexts';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useKept } from '@/core/hooks/useKept';
import { useLoaded } from '@/core/hooks/useLoaded';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { noted } from '../../shared/noteFailure';

const SUMMARY_DAYS = 7;

/** The activities of one day, those of the last days together, and the one being added. */
export function useActivities(day: string) {
  const { t } = useTranslation();
  const { token } = useAuth();
  const { busy, run } = useBusyAction();
  const ofDay = useLoaded(['activities', day], (access) => noted('CheckIn', nutritionApi.getActivities(access, day)));
  const ofWeek = useLoaded(['activities'], (access) =>
    noted('CheckIn', nutritionApi.getActivities(access, null, SUMMARY_DAYS)),
  );
  const [type, setType] = useState('marche');
  const [duration, setDuration] = useKept('duration of activity', '');
  const [notes, setNotes] = useKept('notes on activity', '');
  const [feedback, setFeedback] = useState<string | null>(null);

  const reload = () => void Promise.all([ofDay.reload(), ofWeek.reload()]);

  async function add(): Promise<void> {
    const duration_minutes = Number.parseInt(duration, 10);
    if (!(duration_minutes > 0)) {
      void showDialog({ title: t('nutrition.checkinDurationInvalid') });
      return;
    }
    if (!token) return;
    setFeedback(null);
    await run(
      async () => {
        const { activity } = await nutritionApi.addActivity(token, {
          activity_type: type,
          duration_minutes,
          activity_date: day,
          ...(notes.trim() && { notes: notes.trim() }),
        });
        setFeedback(activity?.ai_feedback ?? null);
        // What was typed meanwhile belongs to the next one.
        setDuration((now) => (now === duration ? '' : now));
        setNotes((now) => (now === notes ? '' : now));
        reload();
      },
      (refusal) => {
        // It may stand in the list although the answer got lost.
        reload();
        const message = errorMessage(refusal, t('common.unknownError'), 'belowLimit');
        void showDialog({ title: t('nutrition.errorGeneric'), message });
      },
    );
  }

  async function remove(id: number): Promise<void> {
    if (!token) return;
    const without = <Held extends { activities?: { id: number }[] }>(held: Held): Held => ({
      ...held,
      activities: held.activities?.filter((activity) => activity.id !== id),
    });
    try {
      await ofDay.attempt(without, () => nutritionApi.deleteActivity(token, id));
      void ofWeek.reload();
    } catch {
      // It stands in the list again.
    }
  }

  function askToRemove(id: number): void {
    void showDialog({
      title: t('nutrition.checkinDeleteTitle'),
      message: t('nutrition.checkinDeleteMsg'),
      buttons: [
        { label: t('nutrition.cancel'), style: 'cancel' },
        { label: t('nutrition.delete'), style: 'destructive', onPress: () => remove(id) },
      ],
    });
  }

  return {
    activities: ofDay.data && (ofDay.data.activities ?? []),
    failure: ofDay.failure,
    reload,
    week: ofWeek.data?.activities ?? [],
    adding: { type, setType, duration, setDuration, notes, setNotes, isAdding: busy, add },
    feedback,
    askToRemove,
  };
}
