import { messagesApi } from '@/core/api/messagesApi';
import type { ChatMessage } from '@/core/api/records/chat';
import { detailsOf } from './details';

export interface MessageTranslation {
  text: string;
  detectedLanguage: string;
}

/** Kept for the whole run: a message is translated once for each language that it is read in. */
const translations = new Map<string, MessageTranslation>();

export const translationKey = (messageId: number, language: string) => `${messageId}:${language}`;

export const getCachedTranslation = (messageId: number, language: string) =>
  translations.get(translationKey(messageId, language));

function setCachedTranslation(messageId: number, language: string, translation: MessageTranslation): void {
  translations.set(translationKey(messageId, language), translation);
}

/** The service translates into the language of the account that asks. */
export async function fetchTranslation(token: string, messageId: number, language: string): Promise<MessageTranslation> {
  const { translatedText, detectedLanguage } = await messagesApi.translate(token, messageId);
  if (typeof translatedText !== 'string') throw new Error('The service sent no translation');
  const translation = { text: translatedText, detectedLanguage };
  setCachedTranslation(messageId, language, translation);
  return translation;
}

/** A screenful at once; where lines run past faster than anybody reads, the rest waits and mostly is gone by then. */
const SCREENFUL = 12;
const SCREENFUL_MS = 3000;
let begun: number[] = [];

/** Does it as soon as there are few enough others, unless the returned function is called first. */
export function inTurn(translate: () => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  function attempt(): void {
    const now = performance.now();
    begun = begun.filter((at) => now - at < SCREENFUL_MS);
    if (begun.length < SCREENFUL) {
      begun.push(now);
      translate();
    } else {
      timer = setTimeout(attempt, begun[0]! + SCREENFUL_MS - now);
    }
  }
  attempt();
  return () => clearTimeout(timer);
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
