import { useEffect, useEffectEvent, useState } from 'react';
import type { ChatMessage } from '@/core/api/records/chat';
import { useAuth } from '@/core/auth/useAuth';
import { lacksSize, measureAhead } from '../bubble/pictureSizes';
import { fetchTranslation, getCachedTranslation, translationMode } from '../bubble/translations';
import type { ChatPeople } from '../useChatPeople';

/** More than a screen shows at first. */
const SEEN_AT_FIRST = 15;
const PHOTOS_SEEN_AT_FIRST = 5;

/**
 * Whether something that the first picture of a conversation shows is still to come: names, translations, or how large
 * a photo is. Asks for the latter two.
 */
export function useContentAhead(messages: readonly ChatMessage[], { members, isRead }: ChatPeople): boolean {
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
  const unmeasured = first.slice(-PHOTOS_SEEN_AT_FIRST).filter((message) => lacksSize(message, user?.id));

  const asks = !lacksPeople && untranslated.length + unmeasured.length > 0;
  const ask = useEffectEvent((access: string, account: number) =>
    Promise.allSettled([
      ...untranslated.map(({ id }) => fetchTranslation(access, id, reader)),
      ...unmeasured.map(({ content }) => measureAhead(access, account, content!)),
    ]),
  );
  const account = user?.id;
  useEffect(() => {
    if (token && account !== undefined && asks) void ask(token, account).then(() => setIsAnswered(true));
  }, [token, account, asks]);
  return lacksPeople || asks;
}
