import { isSilent } from '@/core/api/unanswered';
import type { Clock } from '@/platform/clock';
import type { ChatRoomOptions } from './chatRoomState';
import type { MessageLists } from './messageLists';
import type { Renewal } from './renewal';
import { closeGap, fetchGap, type FetchPage } from './resync';
import { FIRST_RETRY_MS, LONGEST_RETRY_MS } from './retries';

/** One stretch of listening to one conversation; what belongs to an ended one changes nothing any more. */
export interface Listening {
  room: ChatRoomOptions;
  hasEnded: boolean;
  /** A live message has come since the last joining, so the joining is in force. */
  hasHeard: boolean;
  wantsCatchUp: boolean;
}

interface CatchUpOptions {
  clock: Clock;
  lists: MessageLists;
  renewal: Renewal;
  fetcher: () => FetchPage | null;
  current: () => Listening | null;
  /** Says whether there are older messages where the list has begun anew. */
  onGapClosed: (hasOlder?: boolean) => void;
  onCaughtUp: () => void;
}

/** Fetches what was missed, one run at a time; any number of requests during a run cause one more. */
export function createCatchUp({ clock, lists, renewal, fetcher, current, onGapClosed, onCaughtUp }: CatchUpOptions) {
  let isRunning = false;
  /** After this message some may be missing, although newer ones have come in; 0 while nothing is known, null when none is. */
  let gapAfter: number | null = 0;
  let retryDelay = FIRST_RETRY_MS;
  let cancelRetry: (() => void) | null = null;

  function stopRetry(): void {
    cancelRetry?.();
    cancelRetry = null;
  }

  function suspectGap(): number {
    gapAfter ??= lists.confirmed.at(-1)?.id ?? 0;
    return gapAfter;
  }

  async function close(listening: Listening, fetchPage: FetchPage): Promise<boolean> {
    const from = suspectGap();
    const gap = await fetchGap({
      completeUntil: from,
      fetchPage: (after) => fetchPage(listening.room, after === undefined ? undefined : { after }),
      isGivenUp: () => listening.hasEnded,
      isBeingRead: () => !renewal.isAtEnd(from),
    });
    if (!gap) return false;
    const arrived = [...gap.missed, ...gap.latest];
    lists.receive(arrived, 'page', closeGap(lists.confirmed, gap));
    renewal.startFrom(gap.latest[0]?.id);
    // When another run is wanted, what has come in live since may lie beyond a new gap.
    gapAfter = listening.wantsCatchUp ? (arrived.at(-1)?.id ?? from) : null;
    retryDelay = FIRST_RETRY_MS;
    onGapClosed(gap.isTooLong || from === 0 ? gap.isTooLong : undefined);
    return true;
  }

  async function run(listening: Listening): Promise<void> {
    const fetchPage = fetcher();
    if (!fetchPage || listening.hasEnded) return;
    if (isRunning) {
      listening.wantsCatchUp = true;
      return;
    }
    stopRetry();
    isRunning = true;
    let isClosed = false;
    let mayRetry = false;
    const endAsking = lists.askForPage();
    try {
      isClosed = await close(listening, fetchPage);
    } catch (failure) {
      mayRetry = isSilent(failure);
    }
    endAsking();
    isRunning = false;
    const now = current();
    if (now?.wantsCatchUp) {
      now.wantsCatchUp = false;
      await run(now);
    } else if (now === listening) {
      if (isClosed) {
        onCaughtUp();
        renewal.renewNear();
      } else if (mayRetry) {
        retryLater();
      }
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
    /** Every message since the oldest one shown is there. */
    get isComplete() {
      return gapAfter === null && !isRunning;
    },
    run,
    retryLater,
    suspectGap,
    /** The latest page has been loaded another way. */
    startFromPage(): void {
      if (!isRunning) gapAfter = null;
    },
    /** Another conversation is shown, or none. */
    forget(): void {
      stopRetry();
      renewal.forget();
      gapAfter = 0;
      retryDelay = FIRST_RETRY_MS;
    },
  };
}
