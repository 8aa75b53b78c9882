import i18n, { type TextKey } from '@/i18n';
import { numberOf, recordOf, textOf } from '@/core/api/unchecked';
import { SocketEvents } from '@/core/realtime/events';
import { helpersFrom, messageFrom, reactionsFrom } from '../records';
import type { ChatRoomOptions } from './chatRoomState';
import type { MessageLists } from './messageLists';
import { readUpdateFrom } from './readMarks';
import type { ChatServices } from './services';

const VIBRATION_MS = 40;
/** In a full hall the phone would never be still. */
const BETWEEN_VIBRATIONS_MS = 1000;

type Payload = Record<string, unknown>;

interface LiveEventOptions {
  services: Pick<ChatServices, 'clock' | 'app' | 'vibrate' | 'showDialog'>;
  lists: MessageLists;
  room: ChatRoomOptions;
  userId: () => number;
  isFocused: () => boolean;
  beforeNewMessage: () => void;
  onNewMessage: () => void;
  /** One of the messages on their way, without saying which. */
  onSendingRefused: () => void;
}

/** What each event of the service does to the open conversation. */
export function createLiveHandlers({ services, lists, room, userId, isFocused, ...on }: LiveEventOptions) {
  const tell = (title: TextKey, { error }: Payload) =>
    void services.showDialog({ title: i18n.t(title), message: textOf(error) });

  function onRoomError(payload: Payload): void {
    console.debug('[useChatRoom] room:error received', payload, room);
    tell('chatRoom.roomAlertTitle', payload);
  }

  let vibratedAt = -Infinity;
  function vibrate(): void {
    const now = services.clock.now();
    if (Math.abs(now - vibratedAt) < BETWEEN_VIBRATIONS_MS || !services.app.isActive()) return;
    vibratedAt = now;
    services.vibrate(VIBRATION_MS);
  }

  const handlers: Record<string, (payload: Payload) => void> = {
    [SocketEvents.MessageNew](payload) {
      const message = messageFrom(payload, lists.find);
      if (message?.room_id !== room.roomId || message.room_type !== room.roomType) return;
      on.beforeNewMessage();
      lists.receive([message], 'event');
      if (message.sender_id !== userId()) vibrate();
      on.onNewMessage();
    },
    [SocketEvents.MessageReadUpdate](payload) {
      const update = readUpdateFrom(payload);
      if (update?.roomId !== room.roomId || update.roomType !== room.roomType) return;
      lists.markRead(update);
    },
    [SocketEvents.MessageDeleted]({ messageId }) {
      lists.changeOne(messageId, { deleted_at: new Date(services.clock.now()).toISOString() });
    },
    [SocketEvents.MessageReactionUpdate]({ messageId, reactions }) {
      lists.changeOne(messageId, { reactions: reactionsFrom(reactions) ?? [] });
    },
    [SocketEvents.CommentCountUpdate]({ messageId, count }) {
      lists.changeOne(messageId, { comment_count: numberOf(count) ?? 0 });
    },
    [SocketEvents.SignalHelpersUpdate]({ messageId, helpers }) {
      lists.changeOne(messageId, { helpers: helpersFrom(helpers) ?? [] });
    },
    [SocketEvents.SignalResolved]({ messageId, resolvedAt }) {
      lists.changeOne(messageId, { resolved_at: textOf(resolvedAt) ?? new Date(services.clock.now()).toISOString() });
    },
    [SocketEvents.MessageError](payload) {
      if (!isFocused()) return;
      on.onSendingRefused();
      tell('chatRoom.messageAlertTitle', payload);
    },
    [SocketEvents.RoomError]: onRoomError,
    [SocketEvents.DmError]: onRoomError,
    [SocketEvents.GroupError]: onRoomError,
    [SocketEvents.SignalError]: (payload) => tell('chatRoom.signalAlertTitle', payload),
  };
  return Object.fromEntries(
    Object.entries(handlers).map(([event, handle]) => [event, (payload: unknown) => handle(recordOf(payload) ?? {})]),
  );
}
