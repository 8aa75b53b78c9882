import type { ChatMessage } from '@/core/api/records/chat';
import { dayNumber } from '@/core/format/days';

const LONGEST_PAUSE_MS = 5 * 60_000;

/** The local day on which it was written, as a number. */
export const dayOf = (message: ChatMessage): number => dayNumber(Date.parse(message.created_at));

/** Whether a message goes on where the same sender has just stopped, so that both read as one. */
export function continuesSender(previous: ChatMessage | null | undefined, message: ChatMessage): boolean {
  if (!previous || previous.sender_id !== message.sender_id) return false;
  const pause = Date.parse(message.created_at) - Date.parse(previous.created_at);
  return Math.abs(pause) <= LONGEST_PAUSE_MS;
}

/** In a full hall so many messages are shown at once, or nearly. */
export const BURST = 8;
const BURST_MS = 3000;

export function comesInBursts(messages: readonly ChatMessage[]): boolean {
  const [first, last] = [messages.at(-BURST), messages.at(-1)];
  return first !== undefined && Date.parse(last!.created_at) - Date.parse(first.created_at) < BURST_MS;
}
