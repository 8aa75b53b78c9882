import type { MessageType } from '@/core/api/records/chat';
import { fieldOf } from '@/core/api/request';
import { SocketEvents } from '@/core/realtime/events';
import type { RealtimeSocket } from '@/core/realtime/socket';
import type { ChatRoomOptions, SendRequest } from './chatRoomState';
import type { MessageLists } from './messageLists';
import {
  acknowledgeOutgoing,
  addOutgoing,
  countAttempt,
  dropOutgoing,
  failOutgoing,
  findOutgoing,
  newOutgoing,
} from './pending';
import type { ChatServices } from './services';

const ANSWER_TIMEOUT_MS = 20_000;
const SLOW_ANSWER_TIMEOUT_MS = 45_000;
const SLOW_TYPES: readonly MessageType[] = ['voice', 'video'];
const ECHO_TIMEOUT_MS = 4000;

function sendPayload({ roomType, roomId, flightNumber, flightDate }: ChatRoomOptions, request: SendRequest) {
  return roomType === 'flight'
    ? { roomType, roomId, flightNumber, flightDate, ...request }
    : { roomType, roomId, ...request };
}

const answerTimeout = ({ type }: SendRequest) =>
  SLOW_TYPES.includes(type) ? SLOW_ANSWER_TIMEOUT_MS : ANSWER_TIMEOUT_MS;

/** Sends into a conversation that isn't on the screen; resolves with whether the service has taken the message. */
export function sendUnseen(socket: RealtimeSocket | null, to: ChatRoomOptions, request: SendRequest): Promise<boolean> {
  return new Promise((resolve) => {
    if (!socket) return resolve(false);
    // A socket that is coming back keeps the message until then.
    socket
      .timeout(answerTimeout(request))
      .emit(SocketEvents.MessageSend, sendPayload(to, request), (failure: Error | null, answer: unknown) =>
        resolve(!failure && Boolean(answer) && fieldOf(answer, 'ok') !== false),
      );
  });
}

interface SenderOptions {
  services: Pick<ChatServices, 'clock' | 'getSocket'>;
  lists: MessageLists;
  room: () => ChatRoomOptions;
  userId: () => number;
  /** The service has stored a message whose copy doesn't come. */
  onMissingEcho: () => void;
}

export function createSender({ services, lists, room, userId, onMissingEcho }: SenderOptions) {
  const { clock, getSocket } = services;
  const echoTimers = new Set<() => void>();

  function awaitEcho(id: number): void {
    const cancel = clock.after(ECHO_TIMEOUT_MS, () => {
      echoTimers.delete(cancel);
      if (findOutgoing(lists.outbox, id)) onMissingEcho();
    });
    echoTimers.add(cancel);
  }

  function attempt(id: number): void {
    const outgoing = findOutgoing(lists.outbox, id);
    if (!outgoing) return;
    const socket = getSocket();
    // The socket would queue the message and deliver it long after it was shown as failed.
    if (!socket?.connected) {
      lists.change({ outbox: failOutgoing(lists.outbox, id) });
      return;
    }
    lists.change({ outbox: countAttempt(lists.outbox, id) });
    const number = outgoing.attempts + 1;
    const { request } = outgoing;
    socket
      .timeout(answerTimeout(request))
      .emit(SocketEvents.MessageSend, sendPayload(room(), request), (failure: Error | null, answer: unknown) => {
        if (findOutgoing(lists.outbox, id)?.attempts !== number) return;
        const ok = fieldOf(answer, 'ok');
        if (failure || !answer || ok === false) {
          lists.change({ outbox: failOutgoing(lists.outbox, id) });
        } else if (ok === true) {
          const messageId = fieldOf(answer, 'messageId');
          const storedAs = typeof messageId === 'number' ? messageId : null;
          lists.change({ outbox: acknowledgeOutgoing(lists.outbox, id, storedAs, lists.holds) });
          if (findOutgoing(lists.outbox, id)) awaitEcho(id);
        }
      });
  }

  function send(request: SendRequest): void {
    const outgoing = newOutgoing(request, room(), userId(), clock.now());
    lists.change({ outbox: addOutgoing(lists.outbox, outgoing) });
    attempt(outgoing.entry.id);
  }

  function retry(id: number): void {
    if (findOutgoing(lists.outbox, id)?.entry.local_status === 'failed') attempt(id);
  }

  function discard(id: number): void {
    lists.change({ outbox: dropOutgoing(lists.outbox, id) });
  }

  function stop(): void {
    for (const cancel of echoTimers) cancel();
    echoTimers.clear();
  }

  return { send, retry, discard, stop };
}
