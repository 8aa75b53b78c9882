import { type ChatMessage, MessageReaction, MessageReader, SignalHelper } from '@/core/api/records/chat';
import { MessageComment } from '@/core/api/records/rooms';
import { list, readerOf } from '@/core/api/shapes';
import { listOf, LONG_AGO, momentOf, numberOf, recordOf, textOf, wordsOf } from '@/core/api/unchecked';

/**
 * The service's chat records, checked once where they come in. Any member's phone may have had a hand in them: what
 * is odd about one is left out, and only what cannot be told from the others is no record at all.
 */

const orNull = (value: unknown) => textOf(value) ?? null;

export const reactionsFrom = readerOf(list(MessageReaction));
export const helpersFrom = readerOf(list(SignalHelper));
const readersFrom = readerOf(list(MessageReader));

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
    content: wordsOf(fields.content) ?? null,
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

export const commentFrom = readerOf(MessageComment);
export const commentsFrom = readerOf(list(MessageComment));
