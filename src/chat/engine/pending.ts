import type { ChatMessage } from '@/core/api/records/chat';
import type { ChatRoomOptions, SendRequest } from './chatRoomState';

/** A message on its way to the service, with the entry that shows it meanwhile. */
export interface Outgoing {
  entry: ChatMessage;
  request: SendRequest;
  /** How often it left the phone; an answer counts only for the latest time. */
  attempts: number;
  /** The service's id of the message, once an answer has named it. */
  storedAs: number | null;
  /**
   * An own message of another text arrived that may be this one. It could also come from the user's other phone,
   * so the entry is only covered until its own answer tells.
   */
  isCovered: boolean;
}

export interface Outbox {
  items: readonly Outgoing[];
  /** The service's messages that have taken an entry's place already: none takes two. */
  claimed: ReadonlySet<number>;
}

export const EMPTY_OUTBOX: Outbox = { items: [], claimed: new Set() };

/** How far the phone's clock and the service's may lie apart. */
const CLOCK_TOLERANCE_MS = 2 * 60_000;

let idCounter = 0;

/** Negative, so it never equals an id of the service; one counter for all open conversations. */
export function temporaryId(now: number): number {
  idCounter = (idCounter + 1) % 1000;
  return -(now * 1000 + idCounter);
}

export function newOutgoing(request: SendRequest, room: ChatRoomOptions, senderId: number, now: number): Outgoing {
  return {
    entry: {
      id: temporaryId(now),
      room_id: room.roomId,
      room_type: room.roomType,
      sender_id: senderId,
      type: request.type,
      content: request.content ?? null,
      metadata: request.metadata ?? null,
      deleted_at: null,
      created_at: new Date(now).toISOString(),
      reactions: [],
      comment_count: 0,
      local_status: 'sending',
    },
    request,
    attempts: 0,
    storedAs: null,
    isCovered: false,
  };
}

export const pendingEntries = (outbox: Outbox): ChatMessage[] =>
  outbox.items.filter((item) => !item.isCovered).map((item) => item.entry);

export const findOutgoing = (outbox: Outbox, id: number) => outbox.items.find((item) => item.entry.id === id);

export const addOutgoing = (outbox: Outbox, item: Outgoing): Outbox => ({ ...outbox, items: [...outbox.items, item] });

export function dropOutgoing(outbox: Outbox, id: number): Outbox {
  const items = outbox.items.filter((item) => item.entry.id !== id);
  return items.length === outbox.items.length ? outbox : { ...outbox, items };
}

function changeOutgoing(outbox: Outbox, id: number, change: (item: Outgoing) => Outgoing): Outbox {
  return { ...outbox, items: outbox.items.map((item) => (item.entry.id === id ? change(item) : item)) };
}

const withStatus = (item: Outgoing, local_status: ChatMessage['local_status']): Outgoing =>
  item.entry.local_status === local_status ? item : { ...item, entry: { ...item.entry, local_status } };

/** Says that the message leaves the phone now, for the first time or again. */
export const countAttempt = (outbox: Outbox, id: number): Outbox =>
  changeOutgoing(outbox, id, (item) => ({ ...withStatus(item, 'sending'), attempts: item.attempts + 1 }));

export function failOutgoing(outbox: Outbox, id: number): Outbox {
  if (findOutgoing(outbox, id)?.entry.local_status !== 'sending') return outbox;
  return changeOutgoing(outbox, id, (item) => ({ ...withStatus(item, 'failed'), isCovered: false }));
}

export function failEarliestSending(outbox: Outbox): Outbox {
  const earliest = outbox.items.find((item) => !item.isCovered && item.entry.local_status === 'sending');
  return earliest ? failOutgoing(outbox, earliest.entry.id) : outbox;
}

const claim = (outbox: Outbox, messageId: number): Outbox => ({
  ...outbox,
  claimed: new Set(outbox.claimed).add(messageId),
});

/** The service has stored the message, under an id that its answer may have left out. */
export function acknowledgeOutgoing(
  outbox: Outbox,
  id: number,
  messageId: number | null,
  isShown: (messageId: number) => boolean,
): Outbox {
  if (messageId !== null && isShown(messageId)) return claim(dropOutgoing(outbox, id), messageId);
  if (messageId === null && findOutgoing(outbox, id)?.isCovered) return dropOutgoing(outbox, id);
  return changeOutgoing(outbox, id, (item) => ({ ...withStatus(item, 'sent'), storedAs: messageId, isCovered: false }));
}

export interface Arrival {
  messages: readonly ChatMessage[];
  userId: number;
  /**
   * A single live message is most likely the answer to what was just sent, whatever became of its text on the way;
   * a page also holds what the user wrote long ago or elsewhere.
   */
  from: 'event' | 'page';
  /** Whether the message was on the screen before it arrived now. */
  wasShown: (messageId: number) => boolean;
}

/** Takes out the entries whose copies from the service have arrived. */
export function matchArrival(outbox: Outbox, { messages, userId, from, wasShown }: Arrival): Outbox {
  let next = outbox;
  for (const message of messages) {
    if (next.items.length === 0) break;
    if (message.sender_id !== userId || next.claimed.has(message.id)) continue;

    const acknowledged = next.items.find((item) => item.storedAs === message.id);
    if (acknowledged) {
      next = claim(dropOutgoing(next, acknowledged.entry.id), message.id);
      continue;
    }
    if (wasShown(message.id)) continue;

    const candidates = next.items.filter(
      // What never left the phone cannot come back from the service.
      (item) => item.storedAs === null && item.attempts > 0 && item.entry.type === message.type,
    );
    const twins = candidates.filter(
      ({ entry }) =>
        entry.content === (message.content ?? null) &&
        (from === 'event' || Date.parse(message.created_at) >= Date.parse(entry.created_at) - CLOCK_TOLERANCE_MS),
    );
    const twin = twins.find((item) => !item.isCovered) ?? twins[0];
    if (twin) {
      next = claim(dropOutgoing(next, twin.entry.id), message.id);
      continue;
    }
    const likely =
      from === 'event' && candidates.find((item) => !item.isCovered && item.entry.local_status === 'sending');
    if (likely) {
      next = claim(changeOutgoing(next, likely.entry.id, (item) => ({ ...item, isCovered: true })), message.id);
    }
  }
  return next;
}
