import type { ChatMessage } from '@/core/api/records/chat';
import type { ChatRoomOptions } from './chatRoomState';
import { mergeMessages } from './merge';

export const PAGE_LENGTH = 50;
const MAX_GAP_PAGES = 10;

export interface Page {
  messages: ChatMessage[];
  /** There may be more beyond it, whatever of it can be shown. */
  isFull: boolean;
}

export type FetchPage = (room: ChatRoomOptions, place?: { before?: number; after?: number }) => Promise<Page>;

/** What the service holds beyond the newest message known here. */
interface Gap {
  /** Everything since, oldest first; empty when that was too much. */
  missed: ChatMessage[];
  /** The latest page. */
  latest: ChatMessage[];
  /** So much was missed, or so little was known, that the list starts anew from the latest page. */
  isTooLong: boolean;
}

/** `completeUntil` is 0 while nothing is known. Null when it was given up on the way. */
export async function fetchGap(
  completeUntil: number,
  fetchPage: (after?: number) => Promise<Page>,
  isGivenUp: () => boolean,
): Promise<Gap | null> {
  const missed: ChatMessage[] = [];
  let isTooLong = false;
  if (completeUntil > 0) {
    let cursor = completeUntil;
    for (let pages = 1; ; pages += 1) {
      const { messages, isFull } = await fetchPage(cursor);
      if (isGivenUp()) return null;
      // A service that doesn't know "after" answers with its latest page.
      if (messages.some((message) => message.id <= cursor)) return { missed, latest: messages, isTooLong };
      missed.push(...messages);
      if (!isFull || messages.length === 0) break;
      cursor = Math.max(...messages.map((message) => message.id));
      if (pages === MAX_GAP_PAGES) {
        isTooLong = true;
        break;
      }
    }
  }
  const { messages: latest, isFull } = await fetchPage();
  if (isGivenUp()) return null;
  if (completeUntil === 0) isTooLong = isFull;
  return { missed: isTooLong ? [] : missed, latest, isTooLong };
}

/** Brings the list up to date; what the service has removed from the latest page's range goes. */
export function closeGap(current: ChatMessage[], { missed, latest, isTooLong }: Gap): ChatMessage[] {
  const lowest = isTooLong ? -Infinity : Math.min(...latest.map(({ id }) => id));
  const kept = withoutGone(current, latest, lowest, Math.max(...latest.map(({ id }) => id)));
  return mergeMessages(mergeMessages(kept, missed), latest);
}

/** Renews the messages before one, of which the service has just sent the latest page. */
export function renewBefore(current: ChatMessage[], before: number, { messages, isFull }: Page): ChatMessage[] {
  const lowest = isFull ? (messages[0]?.id ?? before) : -Infinity;
  return mergeMessages(withoutGone(current, messages, lowest, before - 1), messages);
}

/** Takes out what the service no longer has between two ids. */
function withoutGone(current: ChatMessage[], stored: ChatMessage[], lowest: number, highest: number): ChatMessage[] {
  const ids = new Set(stored.map(({ id }) => id));
  const isGone = ({ id }: ChatMessage) => id >= lowest && id <= highest && !ids.has(id);
  return current.some(isGone) ? current.filter((message) => !isGone(message)) : current;
}
