import type { StoredSession } from '@/core/api/records/account';
import { localDay, noonOf } from '@/core/format/days';
import type { SecureStorage } from '@/platform/secureStorage.types';
import type { StepCounterReading } from '@/platform/phone/stepCounter.types';
import { applyReading, maxSteps, type DayState, type PastDay } from './dayCount';

const STATE_KEY = 'step_counter_state';
const BACKGROUND_TOKEN_KEY = 'step_counter_bg_token';
export const SWITCH_KEY = 'use_pedometer';
const MAX_PENDING = 7;

export interface StepServices {
  now: () => number;
  storage: SecureStorage;
  /** Null without a counter or the permission to read it. */
  readCounter: () => Promise<StepCounterReading | null>;
  getHealthSteps: (start: Date, end: Date) => Promise<number | null>;
  loadSession: () => Promise<StoredSession | null>;
  putSteps: (token: string, steps: number, date?: string) => Promise<unknown>;
}

export interface SyncOptions {
  token?: string | null;
  /** Off for a look at the count only. */
  send?: boolean;
}

export interface SyncResult {
  total: number | null;
  /** Whether today's count has reached the service. */
  sent: boolean;
}

/** Belongs to the account that was counted for; not every stored one knows it. */
interface PendingDay extends PastDay {
  userId?: number;
}

interface StepCounterState {
  state: DayState | null;
  /** Whom the day in `state` was last counted for. */
  userId?: number;
  /** Closed days that the service doesn't know yet. */
  pending: PendingDay[];
}

const nothing: SyncResult = { total: null, sent: false };

function dayBounds(day: string): { start: Date; end: Date } {
  const start = noonOf(day);
  start.setHours(0, 0, 0, 0);
  const end = new Date(start);
  end.setDate(end.getDate() + 1);
  return { start, end };
}

function parsePersisted(text: string | null): StepCounterState {
  try {
    const stored = JSON.parse(text ?? '{}') as Partial<StepCounterState> | null;
    const pending = Array.isArray(stored?.pending) ? stored.pending : [];
    return { state: stored?.state ?? null, userId: stored?.userId, pending };
  } catch {
    return { state: null, pending: [] };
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

  /** The copy serves while the session cannot be read; who has signed out leaves none behind. */
  async function resolveToken(token: string | null | undefined): Promise<string | null> {
    if (token) return token;
    try {
      const session = await services.loadSession();
      if (!session) await storage.deleteItem(BACKGROUND_TOKEN_KEY).catch(() => {});
      return session?.token ?? null;
    } catch {
      return storage.getItem(BACKGROUND_TOKEN_KEY).catch(() => null);
    }
  }

  const put = (token: string, steps: number, date?: string): Promise<boolean> =>
    services.putSteps(token, steps, date).then(
      () => true,
      () => false,
    );

  async function count(day: string) {
    // A state that cannot be read ends the run, so that no empty one takes its place.
    const { state: before, userId, pending } = parsePersisted(await storage.getItem(STATE_KEY));
    const { state, total: own, pastDay } = applyReading(before, await services.readCounter(), day);
    const queue = [...pending];
    if (pastDay) {
      const { start, end } = dayBounds(pastDay.date);
      const steps = maxSteps(pastDay.steps, await services.getHealthSteps(start, end)) ?? pastDay.steps;
      queue.push({ date: pastDay.date, steps, userId });
    }
    const now = new Date(services.now());
    return { state, userId, queue, total: maxSteps(own, await services.getHealthSteps(dayBounds(day).start, now)) };
  }

  async function run({ token, send = true }: SyncOptions): Promise<SyncResult> {
    if (!(await isPedometerEnabled())) return nothing;
    const day = today();
    const { state, userId: before, queue, total } = await count(day);
    const userId = (await services.loadSession().catch(() => null))?.user.id ?? before;
    let left = queue;
    let sent = false;
    const access = send ? await resolveToken(token) : null;
    if (access) {
      left = [];
      for (const entry of queue) {
        const isOwn = entry.userId === undefined || entry.userId === userId;
        if (entry.steps > 0 && !(isOwn && (await put(access, entry.steps, entry.date)))) left.push(entry);
      }
      // Without a date the count is today's, which it may no longer be when midnight has passed meanwhile.
      if (total !== null && total > 0) sent = await put(access, total, today() === day ? undefined : day);
    }
    const next: StepCounterState = { state, userId, pending: left.slice(-MAX_PENDING) };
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
