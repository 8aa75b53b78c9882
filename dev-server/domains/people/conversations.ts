import type { ChatMessage, ConversationType } from '../../../src/core/api/records/chat';
import type { Service } from '../../service';

/** What an inbox tells about the conversations of one kind: what was said last, and what the user has not read. */
export function summaries({ world }: Service, userId: number, type: ConversationType) {
  const latest = new Map<number, ChatMessage>();
  for (const message of world.messages) {
    if (message.room_type === type && !message.deleted_at) latest.set(message.room_id, message);
  }
  return ({ id, created_at }: { id: number; created_at: string }) => {
    const last = latest.get(id);
    return {
      id,
      created_at,
      muted: world.muted.has(world.placeOf(userId, type, id)),
      unread_count: world.unreadCount(userId, type, id),
      last_message_content: last?.content ?? null,
      last_message_type: last?.type ?? null,
      last_message_sender_id: last?.sender_id ?? null,
      last_message_at: last?.created_at ?? null,
    };
  };
}
