import type { StoredSession } from '@/core/api/records/account';
import { BACKGROUND_TOKEN_KEY } from '@/core/auth/sessionStore';
import { addDays, hourOf, localDay } from '@/core/format/days';
import type { SecureStorage } from '@/platform/secureStorage.types';
import type { StepCounterReading } from '@/platform/phone/stepCounter.types';
import { applyReading, maxSteps, shareOut, withShares, type DayState, type PastDay } from './dayCount';

const STATE_KEY = 'step_counter_state';
export const SWITCH_KEY = 'use_pedometer';
const MAX_PENDING = 7;
const MAX_SENT = 16;

export interface StepServices {
  now: () => number;
  storage: SecureStorage;
  /** Null without a counter or the permission to read it. */
  readCounter: () => Promise<StepCounterReading | null>;
  getHealthSteps: (start: Date, end: Date) => Promise<number | null>;
  loadSession: () => Promise<StoredSession | null>;
  putSteps: (token: string, steps: number, date: string) => Promise<unknown>;
}

interface SyncOptions {
  token?: string | null;
  /** Off for a look at the count only. */
  send?: boolean;
}

interface SyncResult {
  total: number | null;
  /** Whether today's count has reached the service. */
  sent: boolean;
}

/** Belongs to the account that was counted for; not every kept one knows it. */
interface PendingDay extends PastDay {
  userId?: number;
}

interface StepCounterState {
  state: DayState | null;
  /** When the counter was last read. */
  readAt?: number;
  /** The day of the last run, also of one that could not read the counter. */
  seen?: string;
  /** Whom the day in `state` was last counted for. */
  userId?: number;
  /** Closed days that the service doesn't know yet. */
  pending: PendingDay[];
  /** The highest count that was sent for each of the last days. */
  sent: PendingDay[];
}

const nothing: SyncResult = { total: null, sent: false };

const dayBounds = (day: string) => ({ start: hourOf(day, 0), end: hourOf(addDays(day, 1), 0) });

function parsePersisted(text: string | null): StepCounterState {
  const listOf = (value: unknown): PendingDay[] => (Array.isArray(value) ? value : []);
  try {
    const kept = JSON.parse(text ?? '{}') as Partial<StepCounterState> | null;
    return { ...kept, state: kept?.state ?? null, pending: listOf(kept?.pending), sent: listOf(kept?.sent) };
  } catch {
    return { state: null, pending: [], sent: [] };
  }
}

/** Counts the steps of each day and tells the service, from the open app and from the background alike. */
export function createStepSync(services: StepServices) {
  const { storage } = services;
  let current: Promise<SyncResult> | null = null;

  const today = () => localDay(new Date(services.now()));

  async function isPedometerEnabled(): Promise<boolean> {
    try {
      return (await storage.getItem(SWITCH_KEY)) !== 'false';
    } catch {
      return true;
    }
  }

  async function rememberTokenForBackground(token: string): Promise<void> {
    await storage.setItem(BACKGROUND_TOKEN_KEY, token).catch(() => {});
  }

  /** The copy serves while the session cannot be read. */
  async function resolveToken(token: string | null | undefined): Promise<string | null> {
    if (token) return token;
    try {
      return (await services.loadSession())?.token ?? null;
    } catch {
      return storage.getItem(BACKGROUND_TOKEN_KEY).catch(() => null);
    }
  }

  const put = (token: string, steps: number, date: string): Promise<boolean> =>
    services.putSteps(token, steps, date).then(
      () => true,
      () => false,
    );

  const healthOf = (day: string) => {
    const { start, end } = dayBounds(day);
    return services.getHealthSteps(start, end);
  };

  /** Counts on from what was kept, and closes the days that have ended since. */
  async function count(kept: StepCounterState, day: string) {
    const reading = await services.readCounter();
    const now = services.now();
    let counted = applyReading(kept.state, reading, day);
    const { state, pastDay } = counted;

    const closing = pastDay && pastDay.date > day ? [pastDay.date] : [];
    for (let date = pastDay?.date ?? kept.seen ?? day; date < day; date = addDays(date, 1)) closing.push(date);
    const days = closing.slice(-MAX_PENDING);
    const health = await Promise.all(days.map(healthOf));
    const healthToday = await services.getHealthSteps(dayBounds(day).start, new Date(now));

    let shares: PastDay[] = [];
    if (state && pastDay) {
      const from = Math.min(now, Math.max(kept.readAt ?? dayBounds(pastDay.date).end.getTime(), state.bootTimeMs));
      // Of the day that was read, only what came afterwards: a watch may have been put on since.
      const sinceRead = (await services.getHealthSteps(new Date(from), dayBounds(pastDay.date).end)) ?? 0;
      // The phone's health record may know how many a past day had. Without it the time has to tell.
      const recorded = days.flatMap((date, index) => {
        const steps = health[index];
        return typeof steps === 'number' ? [{ date, steps: date === pastDay.date ? sinceRead : steps }] : [];
      });
      shares = shareOut(state.lastCounter - state.dayStartCounter, from, now, recorded);
      counted = withShares(counted, shares);
    }
    const closed = days.flatMap((date, index): PendingDay[] => {
      const own = date === counted.pastDay?.date ? counted.pastDay : shares.find((share) => share.date === date);
      const steps = maxSteps(own?.steps, health[index]);
      return steps === null ? [] : [{ date, steps, userId: kept.userId }];
    });
    return {
      state: counted.state,
      readAt: reading ? now : kept.readAt,
      queue: [...kept.pending, ...closed],
      total: maxSteps(counted.total, healthToday),
    };
  }

  async function run({ token, send = true }: SyncOptions): Promise<SyncResult> {
    if (!(await isPedometerEnabled())) return nothing;
    const day = today();
    // A state that cannot be read ends the run, so that no empty one takes its place.
    const kept = parsePersisted(await storage.getItem(STATE_KEY));
    const { state, readAt, queue, total } = await count(kept, day);
    const userId = (await services.loadSession().catch(() => null))?.user.id ?? kept.userId;
    const sentBefore = [...kept.sent];

    /** One source may fall silent, or the state be lost: a day that the service knows never shrinks. */
    function neverLess({ date, steps }: PastDay): number {
      const isSame = (entry: PendingDay) => entry.date === date && entry.userId === userId;
      const index = sentBefore.findIndex(isSame);
      const highest = Math.max(steps, sentBefore[index]?.steps ?? 0);
      if (index >= 0) sentBefore.splice(index, 1);
      sentBefore.push({ date, steps: highest, userId });
      return highest;
    }

    let left = queue;
    let sent = false;
    const access = send ? await resolveToken(token) : null;
    if (access) {
      left = [];
      for (const entry of queue) {
        const isOwn = entry.userId === undefined || entry.userId === userId;
        if (entry.steps > 0 && !(isOwn && (await put(access, neverLess(entry), entry.date)))) left.push(entry);
      }
      if (total !== null && total > 0) sent = await put(access, neverLess({ date: day, steps: total }), day);
    }
    const next: StepCounterState = {
      state,
      readAt,
      seen: day,
      userId,
      pending: left.slice(-MAX_PENDING),
      sent: sentBefore.slice(-MAX_SENT),
    };
    await storage.setItem(STATE_KEY, JSON.stringify(next)).catch(() => {});
    return { total, sent };
  }

  /** One run for each call, one after another: each reads what the one before has written. It never fails. */
  async function syncSteps(options: SyncOptions = {}): Promise<SyncResult> {
    while (current) await current;
    current = run(options)
      .catch(() => nothing)
      .finally(() => {
        current = null;
      });
    return current;
  }

  return { syncSteps, isPedometerEnabled, rememberTokenForBackground };
}
