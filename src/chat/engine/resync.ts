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

/** What the service has stored beyond the newest message known here. */
interface Gap {
  /** Everything since, oldest first; empty when that was too much. */
  missed: ChatMessage[];
  /** The latest page. */
  latest: ChatMessage[];
  /** So much was missed, or so little was known, that the list starts anew from the latest page. */
  isTooLong: boolean;
}

interface GapOptions {
  /** 0 while nothing is known. */
  completeUntil: number;
  fetchPage: (after?: number) => Promise<Page>;
  isGivenUp: () => boolean;
  /** The user reads what came before the gap: they would lose their place in a list that starts anew. */
  isBeingRead: () => boolean;
}

/** Null when it was given up on the way. */
export async function fetchGap({ completeUntil, fetchPage, isGivenUp, isBeingRead }: GapOptions): Promise<Gap | null> {
  const [{ messages: latest, isFull }, first] = await Promise.all([
    fetchPage(),
    completeUntil > 0 ? fetchPage(completeUntil) : null,
  ]);
  if (isGivenUp()) return null;
  if (!first) return { missed: [], latest, isTooLong: isFull };

  const missed: ChatMessage[] = [];
  let cursor = completeUntil;
  for (let page = first, pages = 1; ; pages += 1) {
    const { messages } = page;
    // A service that doesn't know "after" answers with its latest page.
    if (messages.some((message) => message.id <= cursor)) return { missed, latest: messages, isTooLong: false };
    missed.push(...messages);
    cursor = messages.at(-1)?.id ?? cursor;
    if (!page.isFull || messages.length === 0 || cursor >= (latest[0]?.id ?? 0)) return { missed, latest, isTooLong: false };
    if (pages === MAX_GAP_PAGES || !isBeingRead()) return { missed: [], latest, isTooLong: true };
    page = await fetchPage(cursor);
    if (isGivenUp()) return null;
  }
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
