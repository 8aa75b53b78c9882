import { useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '@/core/api/nutritionApi';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useKept } from '@/core/hooks/useKept';
import { useLoaded } from '@/core/hooks/useLoaded';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { noted } from '../../shared/noteFailure';
import { emptySession, sessionOf, type SessionForm } from './sessionForm';

/** The user's goals for a time, and the one being written. */
export function useSessions() {
  const { t } = useTranslation();
  const { token } = useAuth();
  const { busy, run } = useBusyAction();
  const [isFormOpen, setIsFormOpen] = useState(false);
  const [form, setForm] = useKept('diet session', emptySession);
  const { data, failure, reload, attempt } = useLoaded(['nutrition sessions'], (access) =>
    noted('NutritionSessions load', nutritionApi.getSessions(access)),
  );

  const tell = (refusal: unknown, fallback: string) =>
    void showDialog({ title: t('nutrition.errorGeneric'), message: errorMessage(refusal, fallback) });

  const create = () =>
    run(
      async () => {
        if (!token) return;
        const session = sessionOf(form);
        if (session.target_weight_kg === null) {
          void showDialog({ title: t('nutrition.errorGeneric'), message: `Poids cible (kg) : ${form.targetWeight}` });
          return;
        }
        await nutritionApi.createSession(token, session);
        setIsFormOpen(false);
        // What was typed meanwhile belongs to the next one.
        setForm((now) => (now === form ? emptySession : now));
        await reload();
      },
      (refusal) => tell(refusal, t('nutrition.sessionCreateError')),
    );

  async function end(id: number): Promise<void> {
    if (!token) return;
    try {
      await attempt(
        (held) => ({
          ...held,
          sessions: held.sessions?.map((one) => (one.id === id ? { ...one, status: 'completed' } : one)),
        }),
        () => nutritionApi.updateSession(token, id, { status: 'completed' }),
      );
      void reload();
    } catch (refusal) {
      tell(refusal, t('nutrition.sessionEndError'));
    }
  }

  function askToEnd(id: number): void {
    void showDialog({
      title: t('nutrition.sessionEndTitle'),
      message: t('nutrition.sessionEndMsg'),
      buttons: [
        { label: t('nutrition.cancel'), style: 'cancel' },
        { label: t('nutrition.sessionEnd'), onPress: () => end(id) },
      ],
    });
  }

  return {
    sessions: data && (data.sessions ?? []),
    failure,
    reload,
    isFormOpen,
    toggleForm: () => setIsFormOpen(!isFormOpen),
    form,
    edit: (changes: Partial<SessionForm>) => setForm((now) => ({ ...now, ...changes })),
    isSaving: busy,
    create,
    askToEnd,
  };
}
