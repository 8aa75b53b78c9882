import type { ChatMessage, ConversationType } from '@/core/api/records/chat';
import { numberOf, textOf } from '@/core/api/unchecked';
import type { Clock } from './services';

const MARK_INTERVAL_MS = 3000;

interface ReadUpdate {
  roomId: number;
  roomType: ConversationType;
  userId: number;
  displayName: string | null;
  avatarUrl: string | null;
  lastReadAt: string;
}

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

/** Adds a member to the readers of what others wrote until then; the very same list when all of it was read. */
export function addReader(current: ChatMessage[], update: ReadUpdate): ChatMessage[] {
  const { userId, displayName, avatarUrl } = update;
  const readUntil = Date.parse(update.lastReadAt);
  const isNewlyRead = (message: ChatMessage) =>
    message.sender_id !== userId &&
    !message.read_by?.some((reader) => reader.user_id === userId) &&
    Date.parse(message.created_at) <= readUntil;
  if (!current.some(isNewlyRead)) return current;
  const reader = { user_id: userId, display_name: displayName, avatar_url: avatarUrl };
  return current.map((message) =>
    isNewlyRead(message) ? { ...message, read_by: [...(message.read_by ?? []), reader] } : message,
  );
}

interface ReadMarks {
  /** The user has seen the newest messages, if the user is looking at all. */
  ask: () => void;
  /** Asks again for a mark that could not leave. */
  askIfOwed: () => void;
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
    isOwed = !emit();
    if (!isOwed) lastMarkAt = clock.now();
  }

  return {
    ask,
    askIfOwed() {
      if (isOwed) ask();
    },
    cancel() {
      cancelRetry?.();
      cancelRetry = null;
    },
  };
}
