import type { ChatMessage } from '@/core/api/records/chat';
import { albumPlaceOf, detailsOf } from '../bubble/details';

/** The name of an album is whatever a phone has sent, so it counts only among one sender's pictures. */
function albumOf(message: ChatMessage): string | null {
  const place = message.deleted_at ? null : albumPlaceOf(message);
  return place && `${message.sender_id}:${place.albumId}`;
}

const albumIndex = (message: ChatMessage) => albumPlaceOf(message)?.albumIndex ?? 0;

/** Each album's pictures by its first one, so that an unchanged album stays the same list and is not drawn again. */
const knownAlbums = new WeakMap<ChatMessage, ChatMessage[]>();

function keepIdentity(pictures: ChatMessage[]): ChatMessage[] {
  const known = knownAlbums.get(pictures[0]!);
  if (known?.length === pictures.length && known.every((picture, index) => picture === pictures[index])) return known;
  knownAlbums.set(pictures[0]!, pictures);
  return pictures;
}

/** Folds the pictures of each album into its first one. */
export function groupAlbums(messages: ChatMessage[]): {
  list: ChatMessage[];
  siblingsByMessageId: Map<number, ChatMessage[]>;
} {
  const albums = new Map<string, ChatMessage[]>();
  for (const message of messages) {
    const album = albumOf(message);
    if (!album) continue;
    const pictures = albums.get(album);
    if (pictures) pictures.push(message);
    else albums.set(album, [message]);
  }
  const siblingsByMessageId = new Map<number, ChatMessage[]>();
  const hidden = new Set<ChatMessage>();
  for (const pictures of albums.values()) {
    if (pictures.length < 2) continue;
    pictures.sort((a, b) => albumIndex(a) - albumIndex(b));
    siblingsByMessageId.set(pictures[0]!.id, keepIdentity(pictures));
    for (const picture of pictures.slice(1)) hidden.add(picture);
  }
  const list = hidden.size === 0 ? messages : messages.filter((message) => !hidden.has(message));
  return { list, siblingsByMessageId };
}

/** The row at whose sight the user has reached the end: an album stands where its first picture is. */
export function newestRowId(messages: ChatMessage[]): number | null {
  const newest = messages.at(-1);
  if (!newest) return null;
  return albumOf(newest) ? groupAlbums(messages).list.at(-1)!.id : newest.id;
}

/** Any word of the query is enough; a blank query finds everything. */
export function matchesSearch(text: string, query: string): boolean {
  const words = query.toLowerCase().split(/\s+/).filter(Boolean);
  const searched = text.toLowerCase();
  return words.length === 0 || words.some((word) => searched.includes(word));
}

export function messageSearchText(message: ChatMessage): string {
  const { type, content } = message;
  if (type === 'voice') return detailsOf(message).transcript ?? '';
  return type === 'text' || type === 'signal' ? (content ?? '') : '';
}
