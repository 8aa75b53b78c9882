import type { ChatMessage, ConversationType, MessageReader } from '@/core/api/records/chat';
import { numberOf, textOf } from '@/core/api/unchecked';
import type { Clock } from '@/platform/clock';

const MARK_INTERVAL_MS = 3000;

export interface ReadUpdate {
  roomId: number;
  roomType: ConversationType;
  userId: number;
  displayName: string | null;
  avatarUrl: string | null;
  lastReadAt: string;
}

/** By hand: in a full hall nothing is read as often. */
export function readUpdateFrom(fields: Record<string, unknown>): ReadUpdate | undefined {
  const [roomId, userId, lastReadAt] = [numberOf(fields.roomId), numberOf(fields.userId), textOf(fields.lastReadAt)];
  if (roomId === undefined || userId === undefined || lastReadAt === undefined) return undefined;
  return {
    roomId,
    roomType: fields.roomType as ConversationType,
    userId,
    displayName: textOf(fields.displayName) ?? null,
    avatarUrl: textOf(fields.avatarUrl) ?? null,
    lastReadAt,
  };
}

interface Mark {
  reader: MessageReader;
  /** What was written before then has the reader already. */
  since: number;
  until: number;
}

/**
 * Who reads along. Only below the user's own messages does it show; a mark costs no look at any message until the list
 * is shown next, and then one look does for all of them.
 */
export function createReaders(userId: () => number) {
  const marks = new Map<number, Mark>();
  const fresh = new Set<Mark>();

  function withFresh(message: ChatMessage): ChatMessage {
    const writtenAt = Date.parse(message.created_at);
    const due = [...fresh].filter(({ since, until }) => writtenAt >= since && writtenAt <= until);
    const known = new Set(due.length > 0 ? message.read_by?.map(({ user_id }) => user_id) : []);
    const added = due.flatMap(({ reader }) => (known.has(reader.user_id) ? [] : reader));
    return added.length > 0 ? { ...message, read_by: [...(message.read_by ?? []), ...added] } : message;
  }

  return {
    find: (id: number): MessageReader | undefined => marks.get(id)?.reader,

    mark({ userId: id, displayName, avatarUrl, lastReadAt }: ReadUpdate): void {
      const until = Date.parse(lastReadAt);
      const known = marks.get(id);
      if (id === userId() || (known && known.until >= until)) return;
      const mark = known ?? { since: -Infinity };
      fresh.add(Object.assign(mark, { until, reader: { user_id: id, display_name: displayName, avatar_url: avatarUrl } }));
      marks.set(id, mark as Mark);
    },

    /** Messages have come in that may be older than the marks. */
    markAgain(): void {
      for (const mark of marks.values()) fresh.add(Object.assign(mark, { since: -Infinity }));
    },

    /** The very same list when nobody has read anything new. */
    addTo(current: ChatMessage[]): ChatMessage[] {
      if (fresh.size === 0) return current;
      let next = current;
      current.forEach((message, index) => {
        if (message.sender_id !== userId()) return;
        const read = withFresh(message);
        if (read === message) return;
        if (next === current) next = current.slice();
        next[index] = read;
      });
      // The service may tell of a reading before it tells of a message that it had stored by then.
      const newest = current.length > 0 ? Date.parse(current.at(-1)!.created_at) : -Infinity;
      for (const mark of fresh) mark.since = Math.min(mark.until, newest);
      fresh.clear();
      return next;
    },

    forget(): void {
      marks.clear();
      fresh.clear();
    },
  };
}

interface ReadMarks {
  /** The user has seen the newest messages, if the user is looking at all. */
  ask: () => void;
  /** Asks again for a mark that could not leave. */
  askIfOwed: () => void;
  /** Whoever looks away has seen what the mark that still waits is for: it leaves at once. */
  lookAway: () => void;
  cancel: () => void;
}

/** At most one mark in three seconds leaves, and the last one asked for always does. */
export function createReadMarks(clock: Clock, isLookedAt: () => boolean, emit: () => boolean): ReadMarks {
  let lastMarkAt = 0;
  let isOwed = false;
  let cancelRetry: (() => void) | null = null;

  function ask(): void {
    if (!isLookedAt()) {
      isOwed = true;
      return;
    }
    const wait = lastMarkAt + MARK_INTERVAL_MS - clock.now();
    if (wait > 0) {
      cancelRetry ??= clock.after(wait, () => {
        cancelRetry = null;
        ask();
      });
      return;
    }
    leave();
  }

  function leave(): void {
    isOwed = !emit();
    if (!isOwed) lastMarkAt = clock.now();
  }

  function cancel(): void {
    cancelRetry?.();
    cancelRetry = null;
  }

  return {
    ask,
    askIfOwed() {
      if (isOwed) ask();
    },
    lookAway() {
      if (!cancelRetry) return;
      cancel();
      leave();
    },
    cancel,
  };
}
