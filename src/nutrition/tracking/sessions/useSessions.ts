import { useState } from 'react';
import { nutritionApi } from '../../shared/nutritionApi';
import { isSameText } from '@/core/attempts';
import { useKept } from '@/core/hooks/useKept';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { confirm } from '@/core/ui/over/confirm';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { failed } from '../../shared/failed';
import { noted } from '../../shared/noteFailure';
import { emptySession, sessionOf, type SessionForm } from './sessionForm';

const DRAFT = 'diet session';

/** The user's goals for a time, and the one being written. */
export function useSessions() {
  const { t } = useTranslation();
  const creating = useSend(failed(t('nutrition.sessionCreateError'), 'any'));
  const ending = useSend(failed(t('nutrition.sessionEndError'), 'any'), { several: true });
  const [isFormOpen, setIsFormOpen] = useState(false);
  const [form, setForm] = useKept(DRAFT, emptySession);
  const { data, failure, reload, attempt } = useLoaded(['nutrition sessions'], (access) =>
    noted('NutritionSessions load', nutritionApi.getSessions(access)),
  );

  function create(): void {
    const session = sessionOf(form);
    if (session.target_weight_kg === null) {
      void showDialog({ title: t('nutrition.errorGeneric'), message: `Poids cible (kg) : ${form.targetWeight}` });
      return;
    }
    creating.send(
      (token) => nutritionApi.createSession(token, session),
      () => {
        setIsFormOpen(false);
        // What was typed meanwhile belongs to the next one.
        setForm((now) => (now === form ? emptySession : now));
        return reload();
      },
      {
        attempt: {
          place: DRAFT,
          of: [form],
          async find(token) {
            const { sessions = [] } = await nutritionApi.getSessions(token);
            return sessions.filter((one) => one.goal === session.goal && isSameText(one.title, session.title));
          },
        },
      },
    );
  }

  async function askToEnd(id: number): Promise<void> {
    const question = { title: t('nutrition.sessionEndTitle'), message: t('nutrition.sessionEndMsg') };
    if (!(await confirm({ ...question, yes: t('nutrition.sessionEnd') }))) return;
    const withEnded = (held: NonNullable<typeof data>) => ({
      ...held,
      sessions: held.sessions?.map((one) => (one.id === id ? { ...one, status: 'completed' } : one)),
    });
    ending.send(
      (token) => attempt(withEnded, () => nutritionApi.updateSession(token, id, { status: 'completed' })),
      reload,
    );
  }

  return {
    sessions: data && (data.sessions ?? []),
    failure,
    reload,
    isFormOpen,
    toggleForm: () => setIsFormOpen(!isFormOpen),
    form,
    edit: (changes: Partial<SessionForm>) => setForm((now) => ({ ...now, ...changes })),
    isSaving: creating.busy,
    create,
    askToEnd,
  };
}
