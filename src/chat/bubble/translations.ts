import { messagesApi } from '@/core/api/messagesApi';
import type { ChatMessage } from '@/core/api/records/chat';
import { anyText, needed, type Of, readerOf, record, text } from '@/core/api/shapes';
import { createLastSeen } from '../lastSeen';
import { detailsOf } from './details';

export type MessageTranslation = Of<typeof MessageTranslation>;
const MessageTranslation = record({ text: needed(anyText), detectedLanguage: text });

/** Kept for the whole run: a message is translated once for each language that it is read in. */
const translations = new Map<string, MessageTranslation>();
const asked = new Map<string, Promise<MessageTranslation>>();

/** The latest ones are there at the next start, too: the room opens with them. */
const LastTranslation = record({ ...MessageTranslation.fields, language: needed(anyText) });
const lastTranslations = createLastSeen('translations', 200, readerOf(LastTranslation));

/** Longer ones would fill the phone. */
const LONGEST_KEPT = 1000;

/** Who reads, and in which language. */
export interface Reader {
  id: number | undefined;
  language: string;
}

export const translationKey = (messageId: number, language: string) => `${messageId}:${language}`;

export function getCachedTranslation(messageId: number, { id, language }: Reader): MessageTranslation | undefined {
  const last = lastTranslations.of(id).get(messageId);
  return translations.get(translationKey(messageId, language)) ?? (last?.language === language ? last : undefined);
}

/** The service translates into the language of the account that asks. */
export function fetchTranslation(token: string, messageId: number, reader: Reader): Promise<MessageTranslation> {
  const { id, language } = reader;
  const key = translationKey(messageId, language);
  async function ask(): Promise<MessageTranslation> {
    try {
      const { translatedText, detectedLanguage } = await messagesApi.translate(token, messageId);
      if (!translatedText) throw new Error('The service sent no translation');
      const translation = { text: translatedText, detectedLanguage };
      translations.set(key, translation);
      if (id !== undefined && translatedText.length <= LONGEST_KEPT) {
        lastTranslations.put(id, [[messageId, { ...translation, language }]]);
      }
      return translation;
    } finally {
      asked.delete(key);
    }
  }
  const answer = asked.get(key) ?? ask();
  asked.set(key, answer);
  return answer;
}

/** A screenful at once; where lines run past faster than anybody reads, the rest waits and mostly is gone by then. */
const SCREENFUL = 12;
const SCREENFUL_MS = 3000;
/** Nobody reads more lines than this in that time. */
const CROWD = 18;
/** What leaves the screen sooner isn't read at all. */
const FLYING_PAST_MS = 200;
/** In a crowded hall hardly a line stays this long, and each translation costs as much as drawing several lines. */
const STAYS_MS = 1000;
let begun: number[] = [];
let seen: number[] = [];

const latest = (moments: number[], now: number) => moments.filter((at) => now - at < SCREENFUL_MS);

/**
 * Does it as soon as there are few enough others, unless the returned function is called first. While lines run past, only
 * what stands before the reader's eyes is worth it: a list keeps rows for a while that have left the screen.
 */
export function inTurn(translate: () => void, isInView: () => boolean): () => void {
  const seenAt = performance.now();
  seen = [...latest(seen, seenAt), seenAt];
  const isCrowded = () => seen.length > CROWD;
  function attempt(): void {
    const now = performance.now();
    begun = latest(begun, now);
    seen = latest(seen, now);
    if (isCrowded() && !isInView()) {
      timer = setTimeout(attempt, STAYS_MS);
    } else if (begun.length < SCREENFUL) {
      begun.push(now);
      translate();
    } else {
      timer = setTimeout(attempt, begun[0]! + SCREENFUL_MS - now);
    }
  }
  let timer = setTimeout(attempt, isCrowded() ? STAYS_MS : FLYING_PAST_MS);
  return () => clearTimeout(timer);
}

const STEP_MS = 500;
let arrived: (() => void)[] = [];
let steppedAt = -Infinity;

/** A new text moves the lines around it, and the list is measured again: texts that come one after another do so once. */
export function inOneStep(show: () => void): void {
  arrived.push(show);
  if (arrived.length > 1) return;
  setTimeout(
    () => {
      steppedAt = performance.now();
      const due = arrived;
      arrived = [];
      for (const each of due) each();
    },
    Math.max(0, steppedAt + STEP_MS - performance.now()),
  );
}

/** "automatic" when the sender is known to write another language, "onRequest" when nothing is known. */
export type TranslationMode = 'automatic' | 'onRequest' | null;

export function translationMode(
  message: ChatMessage,
  isOwn: boolean,
  senderLanguage: string | null | undefined,
  readerLanguage: string,
): TranslationMode {
  const { type, content, deleted_at } = message;
  const words = type === 'text' ? content : type === 'voice' ? detailsOf(message).transcript : null;
  if (isOwn || deleted_at || !words || senderLanguage === readerLanguage) return null;
  return senderLanguage ? 'automatic' : 'onRequest';
}
