import type { ChatMessage, MessageType, PickedFile } from '@/core/api/records/chat';
import { fieldOf } from '@/core/api/request';
import { CLOCK_TOLERANCE_MS } from '@/core/api/serviceClock';
import { numberOf } from '@/core/api/unchecked';
import { isSilent } from '@/core/api/unanswered';
import { SocketEvents } from '@/core/realtime/events';
import type { ChatRoomOptions, SendRequest } from './chatRoomState';
import type { KeptAs } from './kept';
import {
  acknowledgeOutgoing,
  addOutgoing,
  countAttempt,
  coverOutgoing,
  dropOutgoing,
  EMPTY_OUTBOX,
  failEarliestSending,
  failOutgoing,
  findCopy,
  findOutgoing,
  leaveComposer,
  markSending,
  matchArrival,
  newOutgoing,
  rivalsOf,
  visibleEntries,
  withContent,
  type Arrival,
  type Outbox,
  type Outgoing,
  type Upload,
} from './outbox';
import type { FetchPage } from './resync';
import type { ChatServices } from './services';
import { outboxFrom } from './keptOutbox';

const ANSWER_TIMEOUT_MS = 20_000;
const SLOW_ANSWER_TIMEOUT_MS = 45_000;
const SLOW_TYPES: readonly MessageType[] = ['voice', 'video'];
const ECHO_TIMEOUT_MS = 4000;
/** How far a copy is looked for: from the newest messages back, and from where its message left the phone on. */
const MOST_PAGES = 10;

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
  services: Pick<ChatServices, 'clock' | 'serviceNow' | 'getSocket' | 'isActiveAccount' | 'kept'>;
  keptAs: KeptAs;
  userId: number;
  room: () => ChatRoomOptions;
  fetcher: () => FetchPage | null;
  /** Stores a message's file and tells under which name. */
  upload: (upload: Upload, request: SendRequest) => Promise<string>;
  viewers: ReadonlySet<Viewer>;
  onChange: () => void;
}

/** The message that is still unsent after all, or null. */
type Outcome = Promise<number | null>;

export type Sender = ReturnType<typeof createSender>;

/** Takes messages to the service, whether or not a screen shows the conversation, and also after the app has ended. */
export function createSender({ services, keptAs, userId, room, fetcher, upload, viewers, onChange }: SenderOptions) {
  const { clock, getSocket } = services;
  const writer = { room: room(), userId };
  const keptOutbox = keptAs(`outbox ${writer.room.roomType} ${writer.room.roomId}`);
  /** Of all conversations of this type: without it, an older message with the same text could pass for a new one. */
  const keptNewest = keptAs(`arrived ${writer.room.roomType}`);

  const held = keptOutbox.read((value) => outboxFrom(value, writer)) ?? EMPTY_OUTBOX;
  let outbox: Outbox = { ...held, newestClaimed: Math.max(held.newestClaimed, keptNewest.read(numberOf) ?? 0) };
  let entries = visibleEntries(outbox);

  function update(next: Outbox): void {
    if (next === outbox) return;
    if (next.newestClaimed > (keptNewest.read(numberOf) ?? 0)) keptNewest.write(next.newestClaimed);
    outbox = next;
    keptOutbox.write(outbox.items.length > 0 ? outbox : undefined);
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

  /** By entry, until its answer has come or is given up. */
  const answers = new Map<number, Outcome>();

  function attempt(id: number): Outcome {
    const outcome: Outcome = new Promise((end) => {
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
      update(countAttempt(outbox, id, { newest, at: isComplete ? null : services.serviceNow() }));
      const number = outgoing.attempts + 1;
      const { request } = outgoing;

      function onAnswer(failure: Error | null, answer: unknown): void {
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
      }

      // The app may be ended at any moment, and what has left the phone must be known to the next start.
      queueMicrotask(() => {
        services.kept.flush();
        socket.timeout(answerTimeout(request)).emit(SocketEvents.MessageSend, sendPayload(room(), request), onAnswer);
      });
    });
    answers.set(id, outcome);
    void outcome.then(() => {
      // By the late end of one attempt the next may be under way.
      if (answers.get(id) === outcome) answers.delete(id);
    });
    return outcome;
  }

  /** The last message from before that time, between two that are known. Ids grow with time, so a few looks find it. */
  async function lastBefore(fetchPage: FetchPage, time: number, low: number, high: number): Promise<number> {
    let [from, to] = [low, high];
    while (to - from > 1) {
      const middle = Math.floor((from + to) / 2);
      const { messages } = await fetchPage(room(), { after: middle });
      const older = messages.filter(({ created_at }) => Date.parse(created_at) < time);
      if (older.length === 0) to = middle;
      else if (older.length < messages.length) return older.at(-1)!.id;
      else from = older.at(-1)!.id;
    }
    return from;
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
    const own = (messages: ChatMessage[]) => messages.filter((message) => message.sender_id === userId);
    const latest: ChatMessage[] = [];
    let before = Infinity;
    for (let pages = 0; pages < MOST_PAGES; pages += 1) {
      const { messages, isFull } = await fetchPage(room(), before === Infinity ? undefined : { before });
      latest.unshift(...own(messages));
      const oldest = messages[0];
      if (!isFull || !oldest || isBefore(oldest)) return latest;
      before = oldest.id;
    }
    // A full hall has said thousands of things since. A copy stands soon after what was known when its message left.
    const early: ChatMessage[] = [];
    const read: number[] = [];
    const begun: { from: number; until: number }[] = [];
    let search = { at: -Infinity, from: 0 };
    const departures = items.map(({ departure }) => departure!);
    for (const { newest, at } of departures.sort((one, other) => (one.at ?? 0) - (other.at ?? 0))) {
      if (at === null) {
        begun.push({ from: newest, until: -Infinity });
        continue;
      }
      // What has left within minutes is looked for once.
      if (at > search.at + CLOCK_TOLERANCE_MS) {
        search = { at, from: await lastBefore(fetchPage, at - CLOCK_TOLERANCE_MS, newest, before) };
      }
      begun.push({ from: search.from, until: at + SLOW_ANSWER_TIMEOUT_MS + CLOCK_TOLERANCE_MS });
    }
    for (const { from, until } of begun.sort((one, other) => one.from - other.from)) {
      let after = Math.max(from, ...read);
      let readUntil = -Infinity;
      while (after < before && (readUntil < until || read.filter((last) => last > from).length < MOST_PAGES)) {
        const { messages } = await fetchPage(room(), { after });
        early.push(...own(messages));
        const last = messages.at(-1);
        after = last?.id ?? before;
        readUntil = Date.parse(last?.created_at ?? '');
        read.push(after);
      }
    }
    return [...early, ...latest];
  }

  const waiting: { id: number; isWanted: boolean; end: (unsent: number | null) => void }[] = [];
  let isResending = false;

  /** Only the answer may have got lost, so what is there already is not sent again; what isn't, only where it is wanted. */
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
        if (isSilent(failure)) stored = null;
      }
      for (const { id, isWanted, end } of batch) {
        const item = findOutgoing(outbox, id);
        const copy = item && findCopy(outbox, item, stored ?? []);
        const rivals = item ? rivalsOf(outbox, item, stored ?? []) : [];
        const deciding = rivals.flatMap(({ entry }) => answers.get(entry.id) ?? []);
        // Whoever presses twice while it waits has it on its way already.
        if (!item || item.isAwaited || item.cover || item.storedAs !== null) {
          end(null);
        } else if (copy) {
          const isMissing = !isShown(copy.id);
          update(coverOutgoing(outbox, id, copy.id));
          if (isMissing) for (const viewer of viewers) viewer.onMissingEcho();
          end(null);
        } else if (deciding.length > 0) {
          void Promise.all(deciding).then(() => lookUp(id, isWanted).then(end));
        } else if (stored && isWanted) {
          void attempt(id).then(end);
        } else {
          update(failOutgoing(outbox, id));
          end(id);
        }
      }
    }
    isResending = false;
  }

  function lookUp(id: number, isWanted: boolean): Outcome {
    return new Promise((end) => {
      waiting.push({ id, isWanted, end });
      void resendWaiting();
    });
  }

  async function uploadAndSend(id: number, needed: Upload, request: SendRequest): Outcome {
    try {
      const content = await upload(needed, request);
      update(withContent(outbox, id, content, null));
      return await lookUp(id, true);
    } catch {
      update(failOutgoing(outbox, id));
      return findOutgoing(outbox, id) ? id : null;
    }
  }

  return {
    /** What the conversation shows of them, below everything else; the same list until it changes. */
    get entries() {
      return entries;
    },

    /** Whoever sends from another account's conversation leaves the message there, for that account to send. */
    send(request: SendRequest, isHeldBack = false): Outcome {
      const outgoing = newOutgoing(request, room(), userId, clock.now());
      const { id } = outgoing.entry;
      const next = addOutgoing(outbox, outgoing);
      update(isHeldBack ? failOutgoing(next, id) : next);
      // By then the composer is empty, and what could not leave is safe as well.
      queueMicrotask(services.kept.flush);
      return isHeldBack ? Promise.resolve(id) : attempt(id);
    },

    /** Keeps a message whose file is on its way to the service, for the case that it doesn't arrive there. */
    hold(request: SendRequest, needed: Upload): number {
      const outgoing = newOutgoing(request, room(), userId, clock.now());
      const entry = { ...outgoing.entry, local_status: 'failed' as const };
      update(addOutgoing(outbox, { ...outgoing, entry, upload: needed, isInComposer: true }));
      return entry.id;
    },
    /** The upload has been given up: the message stands in the conversation, to be sent another time. */
    release: (id: number): void => update(leaveComposer(outbox, id)),

    retry(id: number): Outcome {
      const item = findOutgoing(outbox, id);
      if (item?.entry.local_status !== 'failed') return Promise.resolve(null);
      update(markSending(outbox, id));
      return item.upload ? uploadAndSend(id, item.upload, item.request) : lookUp(id, true);
    },

    /** The files that messages still need. */
    get uploads(): { id: number; upload: Upload }[] {
      return outbox.items.flatMap(({ entry, upload }) => (upload ? { id: entry.id, upload } : []));
    },
    /** A file lies elsewhere after a new start of the app, or nowhere. */
    moveUpload(id: number, needed: Upload, file: PickedFile | null): void {
      update(file ? withContent(outbox, id, file.uri, { ...needed, file }) : dropOutgoing(outbox, id));
    },
    /** Finds out what became of the messages whose answer the end of the app has cut off. */
    lookUpUnanswered(): void {
      for (const { entry, isAwaited } of outbox.items) {
        if (entry.local_status === 'sending' && !isAwaited) void lookUp(entry.id, false);
      }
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
