import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ChatMessage } from '@/core/api/records/chat';
import { useAuth } from '@/core/auth/useAuth';
import { useInView } from './inView';
import {
  fetchTranslation,
  getCachedTranslation,
  inOneStep,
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

/** A quick answer needs no spinner before it: in a lively room each would be one more drawing. */
const SPINNER_AFTER_MS = 300;

interface Translation {
  token: string;
  messageId: number;
  reader: Reader;
  /** The user waits for it. */
  isAskedFor: boolean;
  /** Takes what there is to see, with its key: the row may show another message by then. */
  show: (state: TranslationState) => void;
}

function runTranslate({ token, messageId, reader, isAskedFor, show }: Translation): void {
  const untouched = {
    key: translationKey(messageId, reader.language),
    isLoading: false,
    isShown: false,
    hasFailed: false,
  };
  const known = getCachedTranslation(messageId, reader);
  if (known) return show({ ...untouched, translation: known, isShown: true });
  const wait = () => show({ ...untouched, isLoading: true });
  const waiting = isAskedFor ? undefined : setTimeout(wait, SPINNER_AFTER_MS);
  if (isAskedFor) wait();
  const end = (fields: Partial<TranslationState>) => {
    clearTimeout(waiting);
    const tell = () => show({ ...untouched, ...fields });
    if (isAskedFor) tell();
    else inOneStep(tell);
  };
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
  const [held, setState] = useState<TranslationState>();
  // The answer to what a row has left behind is dropped, so it must not come back to a spinner.
  if (held && held.key !== key) setState(undefined);
  const state = held?.key === key ? held : start();

  const shownKey = useRef(key);
  useEffect(() => void (shownKey.current = key), [key]);
  const isInView = useInView();
  function run(isAskedFor: boolean): void {
    if (!token || message.local_status) return;
    const show = (next: TranslationState) => {
      if (next.key === shownKey.current) setState(next);
    };
    runTranslate({ token, messageId: message.id, reader, isAskedFor, show });
  }
  const runDue = useEffectEvent(run);
  const isUntouched = !state.translation && !state.isLoading && !state.hasFailed;
  const isDue = mode === 'automatic' && !message.local_status && token !== null && isUntouched;
  useEffect(() => {
    if (!isDue) return;
    return inTurn(
      () => runDue(false),
      () => isInView(message.id),
    );
  }, [isDue, token, message.id, readerId, readerLanguage, isInView]);

  return {
    ...state,
    mode,
    shownText: mode && state.isShown ? state.translation?.text : undefined,
    handleTranslate: () => {
      if (state.translation) setState({ ...state, isShown: !state.isShown });
      else run(true);
    },
  };
}
