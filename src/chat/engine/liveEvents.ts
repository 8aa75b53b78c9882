import i18n, { type TextKey } from '@/i18n';
import type { ChatMessage, MessageReaction, SignalHelper } from '@/core/api/records/chat';
import { SocketEvents } from '@/core/realtime/events';
import type { ChatRoomOptions } from './chatRoomState';
import { changeMessage } from './merge';
import type { MessageLists } from './messageLists';
import { failEarliestSending } from './pending';
import { addReader, type ReadUpdate } from './readMarks';
import type { ChatServices } from './services';

const VIBRATION_MS = 40;

interface LiveEventOptions {
  services: Pick<ChatServices, 'clock' | 'app' | 'vibrate' | 'showDialog'>;
  lists: MessageLists;
  room: ChatRoomOptions;
  userId: () => number;
  isFocused: () => boolean;
  beforeNewMessage: () => void;
  onNewMessage: () => void;
}

/** What each event of the service does to the open conversation. */
export function createLiveHandlers({ services, lists, room, userId, isFocused, ...on }: LiveEventOptions) {
  const change = (messageId: number, fields: Partial<ChatMessage>) =>
    lists.change({ confirmed: changeMessage(lists.confirmed, messageId, fields) });

  const tell = (title: TextKey, { error }: { error: string }) =>
    void services.showDialog({ title: i18n.t(title), message: error });

  function onRoomError(payload: { error: string }): void {
    console.debug('[useChatRoom] room:error received', payload, room);
    tell('chatRoom.roomAlertTitle', payload);
  }

  return {
    [SocketEvents.MessageNew](message: ChatMessage) {
      if (message.room_id !== room.roomId || message.room_type !== room.roomType) return;
      on.beforeNewMessage();
      lists.receive([message], userId(), 'event');
      if (message.sender_id !== userId() && services.app.isActive()) services.vibrate(VIBRATION_MS);
      on.onNewMessage();
    },
    [SocketEvents.MessageReadUpdate](update: ReadUpdate) {
      if (update.roomId !== room.roomId || update.roomType !== room.roomType) return;
      lists.change({ confirmed: addReader(lists.confirmed, update) });
    },
    [SocketEvents.MessageDeleted]({ messageId }: { messageId: number }) {
      change(messageId, { deleted_at: new Date(services.clock.now()).toISOString() });
    },
    [SocketEvents.MessageReactionUpdate]({ messageId, reactions }: { messageId: number; reactions: MessageReaction[] }) {
      change(messageId, { reactions });
    },
    [SocketEvents.CommentCountUpdate]({ messageId, count }: { messageId: number; count: number }) {
      change(messageId, { comment_count: count });
    },
    [SocketEvents.SignalHelpersUpdate]({ messageId, helpers }: { messageId: number; helpers: SignalHelper[] }) {
      change(messageId, { helpers });
    },
    [SocketEvents.SignalResolved]({ messageId, resolvedAt }: { messageId: number; resolvedAt: string }) {
      change(messageId, { resolved_at: resolvedAt });
    },
    [SocketEvents.MessageError](payload: { error: string }) {
      if (!isFocused()) return;
      lists.change({ outbox: failEarliestSending(lists.outbox) });
      tell('chatRoom.messageAlertTitle', payload);
    },
    [SocketEvents.RoomError]: onRoomError,
    [SocketEvents.DmError]: onRoomError,
    [SocketEvents.GroupError]: onRoomError,
    [SocketEvents.SignalError]: (payload: { error: string }) => tell('chatRoom.signalAlertTitle', payload),
  };
}
