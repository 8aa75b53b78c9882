import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '@/core/api/nutritionApi';
import { useAuth } from '@/core/auth/useAuth';
import { useAppInForeground } from '@/core/hooks/useAppInForeground';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { useStored } from '@/core/hooks/useStored';
import { useTranslation } from '@/i18n';
import { noted } from '@/nutrition/shared/noteFailure';
import { isPedometerEnabled } from '@/nutrition/shared/steps/steps';
import { usePedometer } from '@/nutrition/shared/steps/usePedometer';
import { systemClock } from '@/platform/clock';
import { speech } from '@/platform/media/speech';
import { createCoachChat } from './coachChat';
import { useRecipients } from './useRecipients';

export function useCoachChat() {
  const { t } = useTranslation();
  const { token } = useAuth();
  // Who comes back to the open chat, from a notification for instance, finds what was written meanwhile.
  const isInView = [useIsFocused(), useAppInForeground()].every(Boolean);
  const [chat] = useState(() => createCoachChat({ api: nutritionApi, clock: systemClock, speech }));
  const state = useSyncExternalStore(chat.subscribe, chat.getState);
  const [input, setInput] = useKept('coach chat', '');
  const { hasCoach, recipients, toggle } = useRecipients();
  const { send } = useSend(t('nutrition.errorGeneric'), { several: true });
  const { isAvailable, steps, walkingMinutes } = usePedometer();
  const [sharesSteps] = useStored(true, isPedometerEnabled);

  useEffect(() => {
    if (!isInView || !token) return;
    chat.enter(token);
    return chat.leave;
  }, [chat, isInView, token]);

  /** A message that did not arrive is typed again, above what has been typed meanwhile. */
  const giveBack = (text: string) => setInput((typed) => (typed.trim() ? `${text}\n${typed}` : text));

  function post(where: string, content: string, onLost?: (content: string) => void): void {
    const counted = sharesSteps && isAvailable && steps !== null;
    const message = {
      content,
      recipient: recipients.includes('coach') ? ('both' as const) : ('ai' as const),
      ...(counted && { steps_today: steps, walking_minutes_today: walkingMinutes ?? 0 }),
    };
    send(
      (access) => noted(`NutritionChat ${where}`, chat.postChatMessage(access, message)),
      undefined,
      {
        words(failure) {
          onLost?.(content);
          return { title: '', message: errorMessage(failure, t('nutrition.errorGeneric'), 'none') };
        },
      },
    );
  }

  return {
    ...state,
    chat,
    input,
    setInput,
    hasCoach,
    recipients,
    toggleRecipient: toggle,
    sendText: (): void => {
      const content = input.trim();
      if (!content || chat.getState().isSending) return;
      setInput('');
      post('send', content, giveBack);
    },
    resendMessage: (content: string): void => {
      if (!chat.getState().isSending) post('replaySend', content);
    },
    sendSpoken: (transcript: string) => post('voiceSend', transcript, giveBack),
  };
}
