import type { ChatMessage, MessageType } from '@/core/api/records/chat';
import { fieldOf } from '@/core/api/request';
import { SocketEvents } from '@/core/realtime/events';
import type { ChatRoomOptions, SendRequest } from './chatRoomState';
import {
  acknowledgeOutgoing,
  addOutgoing,
  CLOCK_TOLERANCE_MS,
  countAttempt,
  coverOutgoing,
  dropOutgoing,
  EMPTY_OUTBOX,
  failEarliestSending,
  failOutgoing,
  findCopy,
  findOutgoing,
  markSending,
  matchArrival,
  newOutgoing,
  visibleEntries,
  type Arrival,
  type Outbox,
  type Outgoing,
} from './outbox';
import type { FetchPage } from './resync';
import { isPassing } from './retries';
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

/** A screen that shows the conversation. */
export interface Viewer {
  holds: (messageId: number) => boolean;
  newest: () => number;
  /** Nothing between the oldest and the newest message is missing. */
  isComplete: () => boolean;
  /** The service has stored a message whose copy doesn't come. */
  onMissingEcho: () => void;
}

interface SenderOptions {
  services: Pick<ChatServices, 'clock' | 'getSocket' | 'isActiveAccount'>;
  userId: number;
  room: () => ChatRoomOptions;
  fetcher: () => FetchPage | null;
  viewers: ReadonlySet<Viewer>;
  onChange: () => void;
}

/** The message that is still unsent after all, or null. */
type Unsent = Promise<number | null>;

export type Sender = ReturnType<typeof createSender>;

/** Takes messages to the service, whether or not a screen shows the conversation. */
export function createSender({ services, userId, room, fetcher, viewers, onChange }: SenderOptions) {
  const { clock, getSocket } = services;
  let outbox = EMPTY_OUTBOX;
  let entries: ChatMessage[] = [];

  function update(next: Outbox): void {
    if (next === outbox) return;
    outbox = next;
    entries = visibleEntries(outbox);
    onChange();
  }

  // Without a screen nobody waits for the copy: the next one begins with what the service has.
  const isShown = (messageId: number) => viewers.size === 0 || [...viewers].some((viewer) => viewer.holds(messageId));

  function acknowledge(id: number, messageId: number | null): void {
    update(acknowledgeOutgoing(outbox, id, messageId, isShown));
    if (!findOutgoing(outbox, id)) return;
    clock.after(ECHO_TIMEOUT_MS, () => {
      if (findOutgoing(outbox, id)) for (const viewer of viewers) viewer.onMissingEcho();
    });
  }

  function attempt(id: number): Unsent {
    return new Promise((end) => {
      const outgoing = findOutgoing(outbox, id);
      if (!outgoing) return end(null);
      const socket = getSocket();
      // A socket that is coming back would deliver the message long after it was shown as failed.
      if (!socket || (viewers.size > 0 && !socket.connected)) {
        update(failOutgoing(outbox, id));
        return end(id);
      }
      const newest = Math.max(outbox.newestClaimed, ...[...viewers].map((viewer) => viewer.newest()));
      const isComplete = [...viewers].some((viewer) => viewer.isComplete());
      update(countAttempt(outbox, id, { newest, at: isComplete ? null : clock.now() }));
      const number = outgoing.attempts + 1;
      const { request } = outgoing;
      socket
        .timeout(answerTimeout(request))
        .emit(SocketEvents.MessageSend, sendPayload(room(), request), (failure: Error | null, answer: unknown) => {
          if (findOutgoing(outbox, id)?.attempts !== number) return end(null);
          const ok = fieldOf(answer, 'ok');
          if (failure || !answer || ok === false) {
            update(failOutgoing(outbox, id, ok === false));
            return end(findOutgoing(outbox, id) ? id : null);
          }
          if (ok === true) {
            const messageId = fieldOf(answer, 'messageId');
            acknowledge(id, typeof messageId === 'number' ? messageId : null);
          }
          end(null);
        });
    });
  }

  /** The user's own messages since the first of these left the phone. */
  async function ownSince(items: readonly Outgoing[]): Promise<ChatMessage[]> {
    const fetchPage = fetcher();
    if (!fetchPage) throw new Error('Nobody is signed in');
    const isBefore = (message: ChatMessage) =>
      items.every(
        ({ departure }) =>
          message.id <= departure!.newest ||
          (departure!.at !== null && Date.parse(message.created_at) < departure!.at - CLOCK_TOLERANCE_MS),
      );
    const found: ChatMessage[] = [];
    let before: number | undefined;
    for (;;) {
      const { messages, isFull } = await fetchPage(room(), before === undefined ? undefined : { before });
      found.unshift(...messages.filter((message) => message.sender_id === userId));
      const oldest = messages[0];
      if (!isFull || !oldest || isBefore(oldest)) return found;
      before = oldest.id;
    }
  }

  const waiting: { id: number; end: (unsent: number | null) => void }[] = [];
  let isResending = false;

  /** Only the answer may have got lost, so what is there already is not sent again. */
  async function resendWaiting(): Promise<void> {
    if (isResending) return;
    isResending = true;
    while (waiting.length > 0) {
      const batch = waiting.splice(0);
      const doubtful = batch.flatMap(({ id }) => findOutgoing(outbox, id) ?? []).filter((item) => item.departure);
      let stored: ChatMessage[] | null = [];
      try {
        if (doubtful.length > 0) stored = await ownSince(doubtful);
        // Another account's connection would send it in that one's name.
        if (!(await services.isActiveAccount(userId))) stored = null;
      } catch (failure) {
        if (isPassing(failure)) stored = null;
      }
      for (const { id, end } of batch) {
        const item = findOutgoing(outbox, id);
        const copy = item && findCopy(outbox, item, stored ?? []);
        if (!item || item.cover || item.storedAs !== null) {
          end(null);
        } else if (copy) {
          const isMissing = !isShown(copy.id);
          update(coverOutgoing(outbox, id, copy.id));
          if (isMissing) for (const viewer of viewers) viewer.onMissingEcho();
          end(null);
        } else if (stored) {
          void attempt(id).then(end);
        } else {
          update(failOutgoing(outbox, id));
          end(id);
        }
      }
    }
    isResending = false;
  }

  return {
    /** What the conversation shows of them, below everything else; the same list until it changes. */
    get entries() {
      return entries;
    },

    /** Whoever sends from another account's conversation leaves the message there, for that account to send. */
    send(request: SendRequest, isHeldBack = false): Unsent {
      const outgoing = newOutgoing(request, room(), userId, clock.now());
      const { id } = outgoing.entry;
      const next = addOutgoing(outbox, outgoing);
      update(isHeldBack ? failOutgoing(next, id) : next);
      return isHeldBack ? Promise.resolve(id) : attempt(id);
    },

    retry(id: number): Unsent {
      if (findOutgoing(outbox, id)?.entry.local_status !== 'failed') return Promise.resolve(null);
      update(markSending(outbox, id));
      return new Promise((end) => {
        waiting.push({ id, end });
        void resendWaiting();
      });
    },

    discard: (id: number): void => update(dropOutgoing(outbox, id)),
    failEarliest: (): void => update(failEarliestSending(outbox)),
    receive: (messages: readonly ChatMessage[], from: Arrival['from']): void =>
      update(matchArrival(outbox, { messages, userId, from })),

    /** The last screen has gone: the next one has what is stored already from the service. */
    forgetStored(): void {
      for (const { entry, storedAs } of outbox.items) {
        if (storedAs !== null) update(acknowledgeOutgoing(outbox, entry.id, storedAs, () => true));
      }
    },
  };
}
