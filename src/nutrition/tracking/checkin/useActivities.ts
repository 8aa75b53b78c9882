import { useState } from 'react';
import { nutritionApi } from '../../shared/nutritionApi';
import { useKept, useKeptBeside } from '@/core/hooks/useKept';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { confirm } from '@/core/ui/over/confirm';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { failed } from '../../shared/failed';
import { noted } from '../../shared/noteFailure';

const SUMMARY_DAYS = 7;
const FIRST_TYPE: string = 'marche';

/** Where the minutes of the one being added are kept. */
export const ACTIVITY_DRAFT = 'duration of activity';

/** The activities of one day, those of the last days together, and the one being added. */
export function useActivities(day: string) {
  const { t } = useTranslation();
  const ofDay = useLoaded(['activities', day], (access) => noted('CheckIn', nutritionApi.getActivities(access, day)), {
    staysHeld: true,
  });
  const ofWeek = useLoaded(['activities'], (access) =>
    noted('CheckIn', nutritionApi.getActivities(access, null, SUMMARY_DAYS)),
  );
  const [duration, setDuration] = useKept(ACTIVITY_DRAFT, '');
  const [notes, setNotes] = useKept('notes on activity', '');
  // What comes back after a failure is only the same attempt with the type that it was sent as.
  const [type, setType] = useKeptBeside('type of activity', FIRST_TYPE, duration + notes !== '');
  const [feedback, setFeedback] = useState<string | null>(null);

  const reload = () => void Promise.all([ofDay.reload(), ofWeek.reload()]);
  const adding = useSend((refusal) => {
    // It may stand in the list although the answer got lost.
    reload();
    return failed(t('common.unknownError'), 'belowLimit')(refusal);
  });
  // One that could not be removed stands in the list again.
  const removing = useSend(() => {}, { several: true });

  function add(): void {
    const duration_minutes = Number.parseInt(duration, 10);
    if (!(duration_minutes > 0)) {
      void showDialog({ title: t('nutrition.checkinDurationInvalid') });
      return;
    }
    setFeedback(null);
    const activity = {
      activity_type: type,
      duration_minutes,
      activity_date: day,
      ...(notes.trim() && { notes: notes.trim() }),
    };
    adding.send(
      async (token) => (await nutritionApi.addActivity(token, activity)).activity,
      (stored) => {
        setFeedback(stored?.ai_feedback ?? null);
        // What was typed meanwhile belongs to the next one.
        setDuration((now) => (now === duration ? '' : now));
        setNotes((now) => (now === notes ? '' : now));
        reload();
      },
      {
        attempt: {
          place: ACTIVITY_DRAFT,
          of: [day, type, duration, notes],
          async find(token) {
            const { activities = [] } = await nutritionApi.getActivities(token, day);
            return activities.filter((one) => one.activity_type === type && one.duration_minutes === duration_minutes);
          },
        },
      },
    );
  }

  async function askToRemove(id: number): Promise<void> {
    const question = { title: t('nutrition.checkinDeleteTitle'), message: t('nutrition.checkinDeleteMsg') };
    if (!(await confirm({ ...question, yes: t('nutrition.delete'), isDestructive: true }))) return;
    const without = <Held extends { activities?: { id: number }[] }>(held: Held): Held => ({
      ...held,
      activities: held.activities?.filter((activity) => activity.id !== id),
    });
    removing.send(
      (token) => ofDay.attempt(without, () => nutritionApi.deleteActivity(token, id)),
      ofWeek.reload,
    );
  }

  return {
    activities: ofDay.data && (ofDay.data.activities ?? []),
    failure: ofDay.failure,
    reload,
    week: ofWeek.data?.activities ?? [],
    adding: { type, setType, duration, setDuration, notes, setNotes, isAdding: adding.busy, add },
    feedback,
    askToRemove,
  };
}
