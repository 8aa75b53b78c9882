import type { ChatRoomOptions } from './chatRoomState';
import type { FetchPage } from './history';
import type { MessageLists } from './messageLists';
import { closeGap, fetchGap, renewBefore, type Gap } from './resync';
import { FIRST_RETRY_MS, isPassing, LONGEST_RETRY_MS } from './retries';
import type { Clock } from './services';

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
  fetcher: () => FetchPage | null;
  current: () => Listening | null;
  /** Says whether there are older messages where the list has begun anew. */
  onGapClosed: (hasOlder?: boolean) => void;
  onCaughtUp: () => void;
}

/** Fetches what was missed, one run at a time; any number of requests during a run cause one more. */
export function createCatchUp({ clock, lists, fetcher, current, onGapClosed, onCaughtUp }: CatchUpOptions) {
  let isRunning = false;
  /** After this message some may be missing, although newer ones have come in; 0 while nothing is known, null when none is. */
  let gapAfter: number | null = 0;
  let retryDelay = FIRST_RETRY_MS;
  let renewal = {};
  let cancelRetry: (() => void) | null = null;

  function stopRetry(): void {
    cancelRetry?.();
    cancelRetry = null;
  }

  function suspectGap(): number {
    gapAfter ??= lists.confirmed.at(-1)?.id ?? 0;
    return gapAfter;
  }

  /** What has happened to older messages meanwhile, from the latest page upwards; a newer run begins anew. */
  async function renewOlder(listening: Listening, fetchPage: FetchPage, latest: number | undefined): Promise<void> {
    const own = (renewal = {});
    let before = latest ?? 0;
    while (before > (lists.confirmed[0]?.id ?? before)) {
      const endAsking = lists.askForPage();
      try {
        const page = await fetchPage(listening.room, { before });
        const [oldest, newest] = [page.messages[0]?.id ?? 0, page.messages.at(-1)?.id ?? 0];
        // A service that doesn't know "before" answers with its latest page.
        if (listening.hasEnded || own !== renewal || newest >= before) return;
        lists.receive(page.messages, 'page', renewBefore(lists.confirmed, before, page));
        before = page.isFull ? oldest : 0;
      } finally {
        endAsking();
      }
    }
  }

  async function close(listening: Listening, fetchPage: FetchPage): Promise<Gap | null> {
    const from = suspectGap();
    const gap = await fetchGap(
      from,
      (after) => fetchPage(listening.room, after === undefined ? undefined : { after }),
      () => listening.hasEnded,
    );
    if (!gap) return null;
    const arrived = [...gap.missed, ...gap.latest];
    lists.receive(arrived, 'page', closeGap(lists.confirmed, gap));
    // When another run is wanted, what has come in live since may lie beyond a new gap.
    gapAfter = listening.wantsCatchUp ? (arrived.at(-1)?.id ?? from) : null;
    retryDelay = FIRST_RETRY_MS;
    onGapClosed(gap.isTooLong || from === 0 ? gap.isTooLong : undefined);
    return gap;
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
    let closed: Gap | null = null;
    let mayRetry = false;
    const endAsking = lists.askForPage();
    try {
      closed = await close(listening, fetchPage);
    } catch (failure) {
      mayRetry = isPassing(failure);
    }
    endAsking();
    isRunning = false;
    const now = current();
    if (now?.wantsCatchUp) {
      now.wantsCatchUp = false;
      await run(now);
    } else if (now === listening) {
      if (closed) {
        onCaughtUp();
        renewOlder(listening, fetchPage, closed.latest[0]?.id).catch((failure) => {
          if (isPassing(failure) && !listening.hasEnded) retryLater();
        });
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
      gapAfter = 0;
      retryDelay = FIRST_RETRY_MS;
    },
  };
}
