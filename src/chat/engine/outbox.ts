import type { ChatMessage, PickedFile } from '@/core/api/records/chat';
import { CLOCK_TOLERANCE_MS } from '@/core/api/serviceClock';
import type { ChatRoomOptions, SendRequest } from './chatRoomState';

/** What could be known of the conversation when a message first left the phone. */
interface Departure {
  /** The newest message of the service that was known: the copy can only be newer. */
  newest: number;
  /** The time at the service, where messages from before may have been missing; null where none were. */
  at: number | null;
}

/** What the service has to store first; the message's content says where the phone has it until then. */
export interface Upload {
  kind: 'image' | 'audio' | 'document';
  file: PickedFile;
}

/** A message on its way to the service, with the entry that shows it meanwhile. */
export interface Outgoing {
  entry: ChatMessage;
  request: SendRequest;
  upload: Upload | null;
  /** The composer shows how far its file is, so the conversation doesn't yet. */
  isInComposer: boolean;
  /** How often it left the phone; an answer counts only for the latest time. */
  attempts: number;
  departure: Departure | null;
  /** An answer may still come. */
  isAwaited: boolean;
  /** The service's id of the message, once an answer has named it. */
  storedAs: number | null;
  /**
   * A message that has arrived and takes the entry's place. That is a guess: the user may have said the same twice, or
   * have written on another phone. An answer that tells otherwise brings the entry back.
   */
  cover: { messageId: number; hasSameText: boolean } | null;
}

export interface Outbox {
  items: readonly Outgoing[];
  /** The service's messages that belong to an entry for certain: none belongs to two. */
  claimed: readonly number[];
  /** The highest id that was ever claimed. */
  newestClaimed: number;
}

export const EMPTY_OUTBOX: Outbox = { items: [], claimed: [], newestClaimed: 0 };

let idCounter = 0;

/** Negative, so it never equals an id of the service; one counter for all open conversations. */
function temporaryId(now: number): number {
  idCounter = (idCounter + 1) % 1000;
  return -(now * 1000 + idCounter);
}

export interface Writer {
  room: Pick<ChatRoomOptions, 'roomType' | 'roomId'>;
  userId: number;
}

export const entryOf = (request: SendRequest, { room, userId }: Writer, id: number, createdAt: string): ChatMessage => ({
  id,
  room_id: room.roomId,
  room_type: room.roomType,
  sender_id: userId,
  type: request.type,
  content: request.content ?? null,
  metadata: request.metadata ?? null,
  deleted_at: null,
  created_at: createdAt,
  reactions: [],
  comment_count: 0,
  local_status: 'sending',
});

export function newOutgoing(request: SendRequest, room: Writer['room'], userId: number, now: number): Outgoing {
  return {
    entry: entryOf(request, { room, userId }, temporaryId(now), new Date(now).toISOString()),
    request,
    upload: null,
    isInComposer: false,
    attempts: 0,
    departure: null,
    isAwaited: false,
    storedAs: null,
    cover: null,
  };
}

export const visibleEntries = (outbox: Outbox): ChatMessage[] =>
  outbox.items.filter((item) => !item.cover && !item.isInComposer).map((item) => item.entry);

export const findOutgoing = (outbox: Outbox, id: number) => outbox.items.find((item) => item.entry.id === id);

export const addOutgoing = (outbox: Outbox, item: Outgoing): Outbox => ({ ...outbox, items: [...outbox.items, item] });

function claim({ items, claimed, newestClaimed }: Outbox, messageId: number): Outbox {
  return { items, claimed: [...claimed, messageId], newestClaimed: Math.max(newestClaimed, messageId) };
}

const without = (outbox: Outbox, id: number): Outbox => ({
  ...outbox,
  items: outbox.items.filter((item) => item.entry.id !== id),
});

const change = (outbox: Outbox, id: number, fields: (item: Outgoing) => Partial<Outgoing>): Outbox => ({
  ...outbox,
  items: outbox.items.map((item) => (item.entry.id === id ? { ...item, ...fields(item) } : item)),
});

const marked = ({ entry }: Outgoing, local_status: ChatMessage['local_status']) =>
  entry.local_status === local_status ? entry : { ...entry, local_status };

/** What was to be uploaded for a message is there, or its file lies elsewhere by now. */
export const withContent = (outbox: Outbox, id: number, content: string, upload: Upload | null): Outbox =>
  change(outbox, id, ({ request, entry }) => ({ request: { ...request, content }, entry: { ...entry, content }, upload }));

/** The composer has nothing more to do with it: it stands in the conversation, unsent. */
export const leaveComposer = (outbox: Outbox, id: number): Outbox => change(outbox, id, () => ({ isInComposer: false }));

/** The entry shows again, as it stands. */
const uncovered = (item: Outgoing): Partial<Outgoing> => ({
  cover: null,
  entry: marked(item, item.isAwaited ? 'sending' : 'failed'),
});

/** With no answer to come nothing can speak against the guesses any more. */
function settled(outbox: Outbox): Outbox {
  if (outbox.items.some((item) => item.isAwaited)) return outbox;
  let next = outbox;
  for (const { cover, entry } of outbox.items) if (cover) next = claim(without(next, entry.id), cover.messageId);
  return next.items.length === 0 && next.claimed.length > 0 ? { ...next, claimed: EMPTY_OUTBOX.claimed } : next;
}

/**
 * After the app has ended no answer comes any more. Where one was awaited, the entry is "sending" until the conversation
 * has been looked through for the message.
 */
export function afterRestart({ items, claimed, newestClaimed }: Outbox): Outbox {
  let next: Outbox = { items: [], claimed, newestClaimed };
  for (const item of items) {
    if (item.storedAs !== null) {
      next = claim(next, item.storedAs);
      continue;
    }
    const cover = item.cover?.hasSameText ? item.cover : null;
    const status = item.entry.local_status === 'sent' ? 'sent' : item.isAwaited ? 'sending' : 'failed';
    next = addOutgoing(next, { ...item, cover, isAwaited: false, isInComposer: false, entry: marked(item, status) });
  }
  return settled(next);
}

export const dropOutgoing = (outbox: Outbox, id: number): Outbox =>
  findOutgoing(outbox, id) ? settled(without(outbox, id)) : outbox;

export const markSending = (outbox: Outbox, id: number): Outbox =>
  change(outbox, id, (item) => ({ entry: marked(item, 'sending') }));

/** Says that the message leaves the phone now, for the first time or again. */
export const countAttempt = (outbox: Outbox, id: number, departure: Departure): Outbox =>
  change(outbox, id, (item) => ({
    entry: marked(item, 'sending'),
    attempts: item.attempts + 1,
    // Any of the attempts may be the one that arrives.
    departure: item.departure ?? departure,
    isAwaited: true,
  }));

/** No answer came, or one that says no: only then is it certain that the message is not there. */
export function failOutgoing(outbox: Outbox, id: number, isRefused = false): Outbox {
  const item = findOutgoing(outbox, id);
  if (item?.entry.local_status !== 'sending') return outbox;
  const staysCovered = !isRefused && item.cover?.hasSameText;
  return settled(
    change(outbox, id, () => ({
      isAwaited: false,
      entry: marked(item, 'failed'),
      cover: staysCovered ? item.cover : null,
    })),
  );
}

export function failEarliestSending(outbox: Outbox): Outbox {
  const earliest = outbox.items.find((item) => !item.cover && item.entry.local_status === 'sending');
  return earliest ? failOutgoing(outbox, earliest.entry.id, true) : outbox;
}

/** The service has stored the message, under an id that its answer may have left out. */
export function acknowledgeOutgoing(
  outbox: Outbox,
  id: number,
  messageId: number | null,
  isShown: (messageId: number) => boolean,
): Outbox {
  const item = findOutgoing(outbox, id);
  if (!item) return outbox;
  const named = messageId ?? item.cover?.messageId ?? null;
  let next = outbox;
  const other = named === null ? undefined : next.items.find((one) => one !== item && one.cover?.messageId === named);
  if (other) {
    // Of two equal texts each had taken the other's message, or the wrong one had given way.
    const isSwap = other.cover?.hasSameText && item.cover?.hasSameText;
    next = change(next, other.entry.id, () => (isSwap ? { cover: item.cover } : uncovered(other)));
  }
  if (named !== null && (other || item.cover?.messageId === named || isShown(named))) {
    return settled(claim(without(next, id), named));
  }
  return settled(
    change(next, id, () => ({ entry: marked(item, 'sent'), storedAs: named, isAwaited: false, cover: null })),
  );
}

/** The entry gives way to a message that most likely is its copy. */
export const coverOutgoing = (outbox: Outbox, id: number, messageId: number): Outbox =>
  settled(change(outbox, id, () => ({ cover: { messageId, hasSameText: true } })));

export interface Arrival {
  messages: readonly ChatMessage[];
  userId: number;
  /**
   * A single live message is most likely the answer to what was just sent, whatever became of its text on the way;
   * a page also holds what the user wrote long ago or elsewhere.
   */
  from: 'event' | 'page';
}

const isFree = ({ items, claimed }: Outbox, messageId: number) =>
  !claimed.includes(messageId) && !items.some((item) => item.cover?.messageId === messageId || item.storedAs === messageId);

/** Whether the service's message may be this one. What never left the phone cannot come back. */
function canBe({ entry, storedAs, departure }: Outgoing, message: ChatMessage, from: Arrival['from']): boolean {
  if (storedAs !== null || !departure || entry.type !== message.type || message.id <= departure.newest) return false;
  if (from === 'event' || departure.at === null) return true;
  return Date.parse(message.created_at) >= departure.at - CLOCK_TOLERANCE_MS;
}

const hasSameText = ({ entry }: Outgoing, message: ChatMessage) => entry.content === message.content;

/** The one of these own messages that an entry was stored as, as far as can be told without an answer. */
export function findCopy(outbox: Outbox, item: Outgoing, messages: readonly ChatMessage[]): ChatMessage | undefined {
  return messages.find(
    (message) => isFree(outbox, message.id) && canBe(item, message, 'page') && hasSameText(item, message),
  );
}

/** The entries that have taken what may be this one's copy, by a guess that their answer can still undo. */
export function rivalsOf(outbox: Outbox, item: Outgoing, messages: readonly ChatMessage[]): Outgoing[] {
  const possible = messages.filter((message) => canBe(item, message, 'page') && hasSameText(item, message));
  return outbox.items.filter(({ isAwaited, cover }) => isAwaited && possible.some(({ id }) => id === cover?.messageId));
}

/**
 * Which of the entries with this text gives way. The one that left last has the fewest messages to choose from: if it
 * were left over, it would be sent again, while an earlier copy of the other one belonged to nobody.
 */
function twinFor(twins: readonly Outgoing[], from: Arrival['from']): Outgoing | undefined {
  const open = twins.filter((item) => !item.cover);
  const choice = open.length > 0 ? open : twins;
  const latest = Math.max(...choice.map(({ departure }) => departure!.newest));
  const last = choice.filter(({ departure }) => departure!.newest === latest);
  return (from === 'event' && last.find((item) => item.isAwaited)) || last[0];
}

/** Lets the entries whose copies from the service have arrived give way to them. */
export function matchArrival(outbox: Outbox, { messages, userId, from }: Arrival): Outbox {
  let next = outbox;
  for (const message of messages) {
    if (next.items.length === 0) break;
    if (message.sender_id !== userId) continue;
    const acknowledged = next.items.find((item) => item.storedAs === message.id);
    if (acknowledged) {
      next = claim(without(next, acknowledged.entry.id), message.id);
      continue;
    }
    if (!isFree(next, message.id)) continue;

    const candidates = next.items.filter((item) => canBe(item, message, from));
    const twins = candidates.filter((item) => hasSameText(item, message) && !item.cover?.hasSameText);
    const twin = twinFor(twins, from);
    const likely = from === 'event' ? candidates.find((item) => !item.cover && item.isAwaited) : undefined;
    const taken = twin ?? likely;
    if (taken) {
      const cover = { messageId: message.id, hasSameText: taken === twin };
      next = change(next, taken.entry.id, () => ({ cover }));
    }
  }
  return next === outbox ? outbox : settled(next);
}
