import type { ChatMessage } from '@/core/api/records/chat';

const LONGEST_PAUSE_MS = 5 * 60_000;

/** The local day on which it was written: its first moment. */
export const dayOf = (message: ChatMessage): number => new Date(message.created_at).setHours(0, 0, 0, 0);

/** Whether a message goes on where the same sender has just stopped, so that both read as one. */
export function continuesSender(previous: ChatMessage | null | undefined, message: ChatMessage): boolean {
  if (!previous || previous.sender_id !== message.sender_id) return false;
  const pause = Date.parse(message.created_at) - Date.parse(previous.created_at);
  return Math.abs(pause) <= LONGEST_PAUSE_MS && dayOf(previous) === dayOf(message);
}
