import { useEffect, useState, type Dispatch, type SetStateAction } from 'react';
import type { ChatMessage } from '@/core/api/records/chat';
import { useAuth } from '@/core/auth/useAuth';
import {
  fetchTranslation,
  getCachedTranslation,
  inTurn,
  translationKey,
  translationMode,
  type MessageTranslation,
  type Reader,
  type TranslationMode,
} from './translations';

interface TranslationState {
  /** What the rest belongs to: a reused row starts again. */
  key: string;
  translation?: MessageTranslation;
  isLoading: boolean;
  isShown: boolean;
  hasFailed: boolean;
}

export interface Translating extends TranslationState {
  mode: TranslationMode;
  /** The translation's text while it is to be read. */
  shownText: string | undefined;
  handleTranslate: () => void;
}

function runTranslate(
  token: string,
  messageId: number,
  reader: Reader,
  setState: Dispatch<SetStateAction<TranslationState>>,
): void {
  const key = translationKey(messageId, reader.language);
  const untouched = { key, isLoading: false, isShown: false, hasFailed: false };
  const known = getCachedTranslation(messageId, reader);
  if (known) return setState({ ...untouched, translation: known, isShown: true });
  setState({ ...untouched, isLoading: true });
  const end = (fields: Partial<TranslationState>) =>
    setState((current) => (current.key === key ? { ...untouched, ...fields } : current));
  fetchTranslation(token, messageId, reader).then(
    (translation) => end({ translation, isShown: true }),
    () => end({ hasFailed: true }),
  );
}

export function useMessageTranslation(
  message: ChatMessage,
  isOwn: boolean,
  senderLanguage: string | null | undefined,
  readerLanguage: string,
): Translating {
  const { token, user } = useAuth();
  const readerId = user?.id;
  const reader = { id: readerId, language: readerLanguage };
  const key = translationKey(message.id, readerLanguage);
  const mode = translationMode(message, isOwn, senderLanguage, readerLanguage);

  /** A message that was translated before is drawn so from the first moment. */
  const start = (): TranslationState => {
    const translation = mode === 'automatic' ? getCachedTranslation(message.id, reader) : undefined;
    return { key, translation, isLoading: false, isShown: translation !== undefined, hasFailed: false };
  };
  const [held, setState] = useState(start);
  const state = held.key === key ? held : start();

  const isUntouched = !state.translation && !state.isLoading && !state.hasFailed;
  const isDue = mode === 'automatic' && !message.local_status && token !== null && isUntouched;
  useEffect(() => {
    if (isDue) return inTurn(() => runTranslate(token, message.id, { id: readerId, language: readerLanguage }, setState));
  }, [isDue, token, message.id, readerId, readerLanguage]);

  return {
    ...state,
    mode,
    shownText: mode && state.isShown ? state.translation?.text : undefined,
    handleTranslate: () => {
      if (state.translation) setState({ ...state, isShown: !state.isShown });
      else if (token && !message.local_status) runTranslate(token, message.id, reader, setState);
    },
  };
}
