import { useState } from 'react';
import { assistantApi } from '@/core/api/assistantApi';
import { errorMessage } from '@/core/api/errorTexts';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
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
  const { token } = useAuth();
  const { t } = useTranslation();
  const { busy, run } = useBusyAction();
  const [entries, setEntries] = useState<AssistantChatEntry[]>([]);
  const add = (entry: AssistantChatEntry) => setEntries((before) => [...before, entry]);

  /** Answers whether the question is on its way. */
  function ask(text: string): boolean {
    const question = text.trim();
    if (!token || !question || busy) return false;
    void run(
      async () => {
        add({ id: `${Date.now()}-u`, role: 'user', text: question });
        const { answer } = await assistantApi.ask(token, flightNumber, flightDate, question, roomId);
        add({ id: `${Date.now()}-a`, role: 'assistant', text: answer });
      },
      (failure) => {
        const message = errorMessage(failure, t('flightAssistant.errorAnswer'));
        add({ id: `${Date.now()}-a`, role: 'assistant', text: message, isError: true });
      },
    );
    return true;
  }

  return { entries, isWaiting: busy, ask };
}
