import { numberOf, recordOf, textOf } from '@/core/api/unchecked';
import { SocketEvents } from '@/core/realtime/events';
import type { RealtimeSocket } from '@/core/realtime/socket';

/** What became of asking somebody for a private chat. */
type ChatRequestAnswer =
  | { kind: 'sent' }
  | { kind: 'connected'; dmRoomId: number }
  | { kind: 'refused'; error: string | undefined }
  /** The line broke before an answer came, or before it could be checked. */
  | { kind: 'unreachable' }
  /** Somebody else was asked meanwhile, or the account is gone. */
  | { kind: 'abandoned' };

export interface ChatRequest {
  recipientId: number;
  /** Where the two have met. */
  roomId?: number;
  /** Whether this conversation is the one with the recipient; fails when the service can't be reached. */
  isWithRecipient: (dmRoomId: number) => Promise<boolean>;
}

let abandon = () => {};
/** Lines on which an answer to an abandoned request may still come. */
const doubtful = new WeakSet<RealtimeSocket>();

/**
 * Asks for a private chat. Answers don't say which request they belong to, so only one waits at a time: the next one
 * abandons it, and a late answer to the one before can't open a conversation with somebody else.
 */
export function requestPrivateChat(
  socket: RealtimeSocket,
  { recipientId, roomId, isWithRecipient }: ChatRequest,
): Promise<ChatRequestAnswer> {
  abandon();
  return new Promise((resolve) => {
    let wasSent = false;
    const send = () => {
      wasSent = true;
      socket.emit(SocketEvents.DmRequest, { recipientId, roomId });
    };
    const end = (answer: ChatRequestAnswer) => {
      for (const [event, listener] of Object.entries(listeners)) socket.off(event, listener);
      if (abandon === abandonThis) abandon = () => {};
      resolve(answer);
    };
    const abandonThis = () => {
      if (wasSent) doubtful.add(socket);
      end({ kind: 'abandoned' });
    };
    const listeners: Record<string, (payload: unknown) => unknown> = {
      [SocketEvents.DmRequestSent]: () => end({ kind: 'sent' }),
      [SocketEvents.DmError]: (payload) => end({ kind: 'refused', error: textOf(recordOf(payload)?.error) }),
      async [SocketEvents.DmAlreadyConnected](payload) {
        const dmRoomId = numberOf(recordOf(payload)?.dmRoomId);
        if (dmRoomId === undefined) return;
        try {
          if (!doubtful.has(socket) || (await isWithRecipient(dmRoomId))) end({ kind: 'connected', dmRoomId });
        } catch {
          end({ kind: 'unreachable' });
        }
      },
      connect: send,
      connect_error: () => end({ kind: 'unreachable' }),
      disconnect: (reason) => end({ kind: reason === 'io client disconnect' ? 'abandoned' : 'unreachable' }),
    };
    for (const [event, listener] of Object.entries(listeners)) socket.on(event, listener);
    abandon = abandonThis;
    if (socket.connected) send();
  });
}
