import { messagesApi } from './messagesApi';
import type { ConversationType } from './records/chat';

const STAYS_NEW_MS = 5000;

interface Asked {
  conversation: string;
  at: number;
  answer: ReturnType<typeof messagesApi.history>;
}

let asked: Asked | null = null;

const nameOf = (token: string, roomId: number, roomType: ConversationType) => `${roomType} ${roomId} ${token}`;

/**
 * Asks for the newest messages of a conversation at the press that opens it, so that the service answers while the
 * screen is drawn. The answer is older than the screen, which has to ask again once it hears what comes in.
 */
export function askMessagesAhead(token: string | null, roomId: number, roomType: ConversationType = 'flight'): void {
  if (!token) return;
  const answer = messagesApi.history(token, roomId, roomType);
  answer.catch(() => {});
  asked = { conversation: nameOf(token, roomId, roomType), at: Date.now(), answer };
}

/** Null when nobody has asked just now; an answer is handed out once. */
export function takeMessagesAhead(token: string, roomId: number, roomType: ConversationType): Asked['answer'] | null {
  const last = asked;
  asked = null;
  const isIt = last?.conversation === nameOf(token, roomId, roomType) && Date.now() - last.at < STAYS_NEW_MS;
  return isIt ? last.answer : null;
}
