import { useEffect, useState, useSyncExternalStore } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '../../shared/nutritionApi';
import { useAuth } from '@/core/auth/useAuth';
import { useInFront } from '@/core/hooks/useInFront';
import { onRenewal } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { useFromPhone } from '@/core/hooks/useFromPhone';
import { useSoundTurn } from '@/core/media/useSound';
import { useTranslation } from '@/i18n';
import { noted } from '@/nutrition/shared/noteFailure';
import { isPedometerEnabled } from '@/nutrition/shared/steps/steps';
import { usePedometer } from '@/nutrition/shared/steps/usePedometer';
import { systemClock } from '@/platform/clock';
import { speech } from '@/platform/media/speech';
import { createCoachChat } from './coachChat';
import { askOnce } from './questions';
import { useRecipients } from './useRecipients';
import { useTypedQuestions } from './useTypedQuestions';

export function useCoachChat() {
  const { t } = useTranslation();
  const { token, user } = useAuth();
  // Who comes back to the open chat, from a notification for instance, finds what was written meanwhile.
  const isInView = useInFront();
  const [chat] = useState(() => createCoachChat({ api: nutritionApi, clock: systemClock, speech }));
  const state = useSyncExternalStore(chat.subscribe, chat.getState);
  const { typed, type, ask, arrived, giveBack } = useTypedQuestions();
  const { hasCoach, recipients, toggle } = useRecipients();
  const { send } = useSend(t('nutrition.errorGeneric'), { several: true });
  const { isAvailable, steps, walkingMinutes } = usePedometer();
  const [sharesSteps] = useFromPhone(true, isPedometerEnabled);

  useEffect(() => {
    if (!isInView || !token) return;
    chat.enter(token);
    const stopRenewing = onRenewal(() => void chat.renew());
    return () => {
      stopRenewing();
      chat.leave();
    };
  }, [chat, isInView, token]);

  useSoundTurn(state.speaking !== null, chat.stopSpeaking);

  /** What was typed or said stands in the field again when it did not arrive. */
  function post(where: string, content: string, isKept: boolean): void {
    const counted = sharesSteps && isAvailable && steps !== null;
    const message = {
      content,
      recipient: recipients.includes('coach') ? ('both' as const) : ('ai' as const),
      ...(counted && { steps_today: steps, walking_minutes_today: walkingMinutes ?? 0 }),
    };
    const question = askOnce(nutritionApi, user?.id, message, isKept);
    send(
      (access) => noted(`NutritionChat ${where}`, chat.postChatMessage(() => question.send(access))),
      () => {
        question.end();
        if (isKept) arrived(content);
      },
      {
        words(failure) {
          question.letGo();
          if (isKept) giveBack(content);
          return { title: '', message: errorMessage(failure, t('nutrition.errorGeneric'), 'none') };
        },
      },
    );
  }

  return {
    ...state,
    chat,
    input: typed,
    setInput: type,
    hasCoach,
    recipients,
    toggleRecipient: toggle,
    sendText: (): void => {
      const content = typed.trim();
      if (!content || chat.getState().isSending) return;
      ask(content, '');
      post('send', content, true);
    },
    resendMessage: (content: string): void => {
      if (!chat.getState().isSending) post('replaySend', content, false);
    },
    sendSpoken: (transcript: string): void => {
      ask(transcript);
      post('voiceSend', transcript, true);
    },
  };
}
