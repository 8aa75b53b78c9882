import { useEffect, useEffectEvent, useState } from 'react';
import type { ChatMessage } from '@/core/api/records/chat';
import { useAuth } from '@/core/auth/useAuth';
import { fetchTranslation, getCachedTranslation, translationMode } from '../bubble/translations';
import type { ChatPeople } from '../useChatPeople';

/** More than a screen shows at first. */
const SEEN_AT_FIRST = 15;

/** Whether names or translations that the first picture of a conversation shows are still to come; asks for the latter. */
export function useWordsAhead(messages: readonly ChatMessage[], { members, isRead }: ChatPeople): boolean {
  const { token, user } = useAuth();
  const [isAnswered, setIsAnswered] = useState(false);
  const reader = { id: user?.id, language: user?.preferred_language || 'fr' };
  const first = isAnswered ? [] : messages.slice(-SEEN_AT_FIRST);
  const lacksPeople = !isRead && first.some(({ sender_id: id }) => id !== user?.id && !members.has(id));
  const untranslated = first.filter((message) => {
    const language = members.get(message.sender_id)?.preferred_language;
    const mode = translationMode(message, message.sender_id === user?.id, language, reader.language);
    return mode === 'automatic' && !message.local_status && !getCachedTranslation(message.id, reader);
  });

  const asks = !lacksPeople && untranslated.length > 0;
  const ask = useEffectEvent((access: string) =>
    Promise.allSettled(untranslated.map(({ id }) => fetchTranslation(access, id, reader))),
  );
  useEffect(() => {
    if (token && asks) void ask(token).then(() => setIsAnswered(true));
  }, [token, asks]);
  return lacksPeople || asks;
}
