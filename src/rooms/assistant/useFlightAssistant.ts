import { useState } from 'react';
import { assistantApi } from './assistantApi';
import { errorMessage } from '@/core/api/errorTexts';
import { useSend } from '@/core/hooks/useSend';
import type { SignedInRoutes } from '@/core/navigation/routes';
import { useTranslation } from '@/i18n';

export interface AssistantChatEntry {
  id: string;
  role: 'user' | 'assistant';
  text: string;
  isError?: boolean;
}

/** Questions about one flight and what came back; each is answered by itself, and nothing is kept. */
export function useFlightAssistant({ flightNumber, flightDate, roomId }: SignedInRoutes['FlightAssistant']) {
  const { t } = useTranslation();
  const [entries, setEntries] = useState<AssistantChatEntry[]>([]);
  const add = (entry: AssistantChatEntry) => setEntries((before) => [...before, entry]);
  const { busy, send } = useSend((failure) => {
    const text = errorMessage(failure, t('flightAssistant.errorAnswer'));
    add({ id: `${Date.now()}-a`, role: 'assistant', text, isError: true });
  });

  /** Answers whether the question is on its way. */
  function ask(text: string): boolean {
    const question = text.trim();
    if (!question || busy) return false;
    send(
      (token) => {
        add({ id: `${Date.now()}-u`, role: 'user', text: question });
        return assistantApi.ask(token, flightNumber, flightDate, question, roomId);
      },
      ({ answer }) => add({ id: `${Date.now()}-a`, role: 'assistant', text: answer }),
    );
    return true;
  }

  return { entries, isWaiting: busy, ask };
}
