import type { ChatMessage, MessageQuote, MessageReaction, MessageReader, SignalHelper } from '@/core/api/records/chat';
import type { MessageComment } from '@/core/api/records/rooms';
import { listOf, numberOf, recordOf, textOf } from '@/core/api/unchecked';

/**
 * The service's chat records, checked once where they come in. Any member's phone may have had a hand in them: what
 * is odd about one is left out, and only what cannot be told from the others is no record at all.
 */

const LONG_AGO = new Date(0).toISOString();

const orNull = (value: unknown) => textOf(value) ?? null;
/** A text, whatever it was sent as. */
export const wordsOf = (value: unknown) => (typeof value === 'number' ? String(value) : orNull(value));

function momentOf(value: unknown): string | undefined {
  const text = textOf(value);
  return text && !Number.isNaN(Date.parse(text)) ? text : undefined;
}

export const reactionsFrom = (value: unknown): MessageReaction[] | undefined =>
  listOf(value, (entry) => {
    const { emoji, count, user_ids } = recordOf(entry) ?? {};
    const sign = textOf(emoji);
    return sign ? { emoji: sign, count: numberOf(count) ?? 0, user_ids: listOf(user_ids, numberOf) ?? [] } : undefined;
  });

export const helpersFrom = (value: unknown): SignalHelper[] | undefined =>
  listOf(value, (entry) => {
    const { user_id, display_name } = recordOf(entry) ?? {};
    const userId = numberOf(user_id);
    return userId === undefined ? undefined : { user_id: userId, display_name: orNull(display_name) };
  });

const readersFrom = (value: unknown): MessageReader[] | undefined =>
  listOf(value, (entry) => {
    const { user_id, display_name, avatar_url } = recordOf(entry) ?? {};
    const userId = numberOf(user_id);
    return userId === undefined
      ? undefined
      : { user_id: userId, display_name: orNull(display_name), avatar_url: orNull(avatar_url) };
  });

export function quoteFrom(value: unknown): MessageQuote | undefined {
  const quote = recordOf(value);
  return quote && { senderName: textOf(quote.senderName) ?? '', content: textOf(quote.content) ?? '', type: textOf(quote.type) ?? 'text' };
}

/** Everything that a list of the service's holds. */
export function messagesFrom(value: unknown, find?: (id: number) => ChatMessage | undefined): ChatMessage[] {
  const messages = listOf(value, (message) => messageFrom(message, find));
  if (!messages) throw new Error('The service sent no messages');
  return messages;
}

/** Another copy of a message that may be held already: what this one lacks stays as held. */
export function messageFrom(value: unknown, find?: (id: number) => ChatMessage | undefined): ChatMessage | undefined {
  const copy = recordOf(value) ?? {};
  const held = find?.(numberOf(copy.id) ?? 0);
  const fields: Record<string, unknown> = { ...held, ...copy };
  const [id, roomId, senderId] = [numberOf(fields.id), numberOf(fields.room_id), numberOf(fields.sender_id)];
  if (!id || id < 0 || roomId === undefined || senderId === undefined) return undefined;
  const helpers = helpersFrom(fields.helpers);
  const readers = readersFrom(fields.read_by);
  return {
    id,
    room_id: roomId,
    room_type: fields.room_type as ChatMessage['room_type'],
    sender_id: senderId,
    type: (textOf(fields.type) ?? 'text') as ChatMessage['type'],
    content: wordsOf(fields.content),
    metadata: recordOf(fields.metadata) ?? null,
    deleted_at: orNull(fields.deleted_at),
    created_at: momentOf(fields.created_at) ?? held?.created_at ?? LONG_AGO,
    reactions: reactionsFrom(fields.reactions) ?? held?.reactions ?? [],
    comment_count: numberOf(fields.comment_count) ?? held?.comment_count ?? 0,
    // A copy that lacks one of these says nothing about it.
    ...(readers && { read_by: readers }),
    ...(helpers && { helpers }),
    ...(fields.resolved_at !== undefined && { resolved_at: orNull(fields.resolved_at) }),
  };
}

export function commentFrom(value: unknown): MessageComment | undefined {
  const fields = recordOf(value) ?? {};
  const [id, messageId, senderId] = [numberOf(fields.id), numberOf(fields.message_id), numberOf(fields.sender_id)];
  if (id === undefined || messageId === undefined || senderId === undefined) return undefined;
  return {
    id,
    message_id: messageId,
    parent_comment_id: numberOf(fields.parent_comment_id) ?? null,
    sender_id: senderId,
    sender_name: orNull(fields.sender_name),
    sender_avatar_url: orNull(fields.sender_avatar_url),
    content: wordsOf(fields.content) ?? '',
    created_at: momentOf(fields.created_at) ?? LONG_AGO,
    reactions: reactionsFrom(fields.reactions) ?? [],
  };
}
