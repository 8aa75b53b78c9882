import type { ChatMessage } from '@/core/api/records/chat';
import { groupAlbums, matchesSearch, messageSearchText } from './messageList';
import { continuesSender, dayOf } from './messageRuns';

export interface FeedMessage {
  kind: 'message';
  message: ChatMessage;
  continuesSender: boolean;
  /** On the first picture of an album: all of its pictures. */
  album?: ChatMessage[];
}

export type RoomFeedItem =
  | FeedMessage
  | { kind: 'banner'; id: string }
  /** The day that the messages below were written on. */
  | { kind: 'day'; id: string; date: string }
  /** The room below the last message: a list with padding there misses its own end when rows grow on the way down. */
  | { kind: 'end'; id: 'end' };

export interface Feed {
  items: RoomFeedItem[];
  /** The messages among them, an album counting once. */
  found: number;
  /** Nothing has been said here yet, whatever is searched for. */
  isSilent: boolean;
}

interface FeedOptions {
  /** Null while the search is closed. */
  query?: string | null;
  hasBanners?: boolean;
  /** That of the phone, where the days of the messages begin: in another one the list is made anew. */
  zone?: string | null;
}

const MESSAGES_BETWEEN_BANNERS = 20;

/** What a conversation's list shows of its messages, oldest first. */
export function feedItems(messages: ChatMessage[], { query = null, hasBanners = false }: FeedOptions = {}): Feed {
  const { list, siblingsByMessageId } = groupAlbums(messages);
  const shown = query?.trim() ? list.filter((message) => matchesSearch(messageSearchText(message), query)) : list;

  const items: RoomFeedItem[] = [];
  let previous: ChatMessage | null = null;
  let day: number | undefined;
  shown.forEach((message, index) => {
    const ownDay = dayOf(message);
    if (ownDay !== day) {
      items.push({ kind: 'day', id: `day-${message.id}`, date: message.created_at });
      day = ownDay;
      previous = null;
    }
    items.push({
      kind: 'message',
      message,
      continuesSender: continuesSender(previous, message),
      album: siblingsByMessageId.get(message.id),
    });
    previous = message;
    if (hasBanners && query === null && (index + 1) % MESSAGES_BETWEEN_BANNERS === 0) {
      items.push({ kind: 'banner', id: `feed-banner-${message.id}` });
      previous = null;
    }
  });
  items.push({ kind: 'end', id: 'end' });
  return { items, found: shown.length, isSilent: list.length === 0 };
}

export const feedItemKey = (item: RoomFeedItem) => (item.kind === 'message' ? String(item.message.id) : item.id);

/** Whether the row looks the same, so that it need not be drawn again. */
export const isSameFeedItem = (before: RoomFeedItem, after: RoomFeedItem): boolean =>
  before.kind === 'message' && after.kind === 'message'
    ? before.message === after.message &&
      before.continuesSender === after.continuesSender &&
      before.album === after.album
    : before.kind === after.kind && feedItemKey(before) === feedItemKey(after);

/** So many more letters seldom make another line. */
const LETTERS = 8;

/** Rows of one likeness mostly are equally high, so that a list that knows one of them needs no second look at the next. */
export function likenessOf(item: RoomFeedItem): string {
  if (item.kind !== 'message') return item.kind;
  const { type, content } = item.message;
  const length = type === 'text' ? Math.ceil((content ?? '').length / LETTERS) : 0;
  return `${type} ${length} ${item.continuesSender}`;
}
