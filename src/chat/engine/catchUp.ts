import { ApiError } from '@/core/api/ApiError';
import type { ChatMessage } from '@/core/api/records/chat';
import type { ChatRoomOptions } from './chatRoomState';
import type { MessageLists } from './messageLists';
import { closeGap, fetchGap, type Gap } from './resync';
import type { Clock } from './services';

const FIRST_RETRY_MS = 4000;
const LONGEST_RETRY_MS = 60_000;

/** One stretch of listening to one conversation; what belongs to an ended one changes nothing any more. */
export interface Listening {
  room: ChatRoomOptions;
  hasEnded: boolean;
  wantsCatchUp: boolean;
}

interface CatchUpOptions {
  clock: Clock;
  lists: MessageLists;
  /** Null while nobody is signed in. */
  history: () => ((room: ChatRoomOptions, page?: { after: number }) => Promise<ChatMessage[]>) | null;
  userId: () => number;
  current: () => Listening | null;
  onGapClosed: (gap: Gap) => void;
  onCaughtUp: () => void;
}

/** Whether asking again later can help. */
export const isPassing = (failure: unknown): boolean =>
  !(failure instanceof ApiError) || failure.status === 0 || failure.status >= 500;

/** Fetches what was missed, one run at a time; any number of requests during a run cause one more. */
export function createCatchUp({ clock, lists, history, userId, current, onGapClosed, onCaughtUp }: CatchUpOptions) {
  let isRunning = false;
  /** Up to where nothing is missing, while a gap has yet to be closed: newer messages may have come in meanwhile. */
  let completeUntil: number | undefined;
  let retryDelay = FIRST_RETRY_MS;
  let cancelRetry: (() => void) | null = null;

  function stopRetry(): void {
    cancelRetry?.();
    cancelRetry = null;
  }

  async function close(listening: Listening, fetchPage: NonNullable<ReturnType<typeof history>>): Promise<boolean> {
    completeUntil ??= lists.confirmed.at(-1)?.id;
    const gap = await fetchGap(
      completeUntil,
      (after) => fetchPage(listening.room, after === undefined ? undefined : { after }),
      () => listening.hasEnded,
    );
    if (!gap) return false;
    const arrived = [...gap.missed, ...gap.latest];
    lists.receive(arrived, userId(), 'page', closeGap(lists.confirmed, gap));
    // Another run is wanted because the line was cut meanwhile: what came in live since may lie beyond a new gap.
    completeUntil = listening.wantsCatchUp ? (arrived.at(-1)?.id ?? completeUntil) : undefined;
    retryDelay = FIRST_RETRY_MS;
    onGapClosed(gap);
    return true;
  }

  async function run(listening: Listening): Promise<void> {
    const fetchPage = history();
    if (!fetchPage || listening.hasEnded) return;
    if (isRunning) {
      listening.wantsCatchUp = true;
      return;
    }
    stopRetry();
    isRunning = true;
    let isUpToDate = false;
    let mayRetry = false;
    try {
      isUpToDate = await close(listening, fetchPage);
    } catch (failure) {
      mayRetry = isPassing(failure);
    }
    isRunning = false;
    const now = current();
    if (now?.wantsCatchUp) {
      now.wantsCatchUp = false;
      await run(now);
    } else if (now === listening) {
      if (isUpToDate) onCaughtUp();
      else if (mayRetry) retryLater();
    }
  }

  function retryLater(): void {
    stopRetry();
    cancelRetry = clock.after(retryDelay, () => {
      cancelRetry = null;
      const now = current();
      if (now) void run(now);
    });
    retryDelay = Math.min(retryDelay * 2, LONGEST_RETRY_MS);
  }

  return {
    get isRunning() {
      return isRunning;
    },
    run,
    retryLater,
    /** Another conversation is shown, or none. */
    forget(): void {
      stopRetry();
      completeUntil = undefined;
      retryDelay = FIRST_RETRY_MS;
    },
  };
}
