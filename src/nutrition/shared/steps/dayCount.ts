import { addDays, hourOf, localDay } from '@/core/format/days';
import type { StepCounterReading } from '@/platform/phone/stepCounter.types';

/** Two readings of one run of the phone name the same boot time, give or take what an older app version worked out. */
const BOOT_TOLERANCE_MS = 120_000;

export interface DayState {
  day: string;
  /** The counter value that stands for no steps of this day. */
  dayStartCounter: number;
  /** Steps of this day from before the phone was restarted. */
  accumulated: number;
  lastCounter: number;
  bootTimeMs: number;
  /** The day closed last: who flies west over midnight comes back to it. */
  previous?: PastDay;
}

export interface PastDay {
  date: string;
  steps: number;
}

interface DayCount {
  state: DayState | null;
  /** Null while today has no count. */
  total: number | null;
  /** The day that this reading has closed. */
  pastDay: PastDay | null;
}

const sinceStart = (counter: number, start: number) => Math.max(0, counter - start);

function hasRestarted(state: DayState, { steps, bootTimeMs }: StepCounterReading): boolean {
  return steps < state.lastCounter || bootTimeMs - state.bootTimeMs > BOOT_TOLERANCE_MS;
}

/** What the phone's counter says about today. A day is closed by the first reading after it, never without one. */
export function applyReading(state: DayState | null, reading: StepCounterReading | null, day: string): DayCount {
  if (!reading || !Number.isFinite(reading.steps) || reading.steps < 0) {
    const isToday = state?.day === day;
    const total = isToday ? state.accumulated + sinceStart(state.lastCounter, state.dayStartCounter) : null;
    return { state, total, pastDay: null };
  }
  const { steps: counter, bootTimeMs } = reading;
  if (!state) {
    const opened = { day, dayStartCounter: counter, accumulated: 0, lastCounter: counter, bootTimeMs };
    return { state: opened, total: 0, pastDay: null };
  }

  const restarted = hasRestarted(state, reading);
  const counted = state.accumulated + sinceStart(state.lastCounter, state.dayStartCounter);
  const isNewDay = state.day !== day;
  // What was counted since the last reading belongs to the day of this one.
  const dayStartCounter = restarted ? 0 : isNewDay ? state.lastCounter : state.dayStartCounter;
  const ownBefore = state.previous?.date === day ? state.previous.steps : 0;
  const accumulated = isNewDay ? ownBefore : restarted ? counted : state.accumulated;
  const pastDay = isNewDay ? { date: state.day, steps: counted } : null;
  const previous = pastDay ?? state.previous;
  return {
    state: { day, dayStartCounter, accumulated, lastCounter: counter, bootTimeMs, ...(previous && { previous }) },
    total: accumulated + sinceStart(counter, dayStartCounter),
    pastDay,
  };
}

/** Between these hours people walk; at night nearly all phones lie still. */
const MORNING = 7;
const EVENING = 22;

function wakingTime(day: string, from: number, to: number): number {
  const [morning, evening] = [hourOf(day, MORNING).getTime(), hourOf(day, EVENING).getTime()];
  return Math.max(0, Math.min(to, evening) - Math.max(from, morning));
}

/**
 * Steps of which only the whole is known, shared out among the days of that time; those of a night are the last day's.
 * A past day of which is `recorded` how many of them it had gets as many, and the others share the rest.
 */
export function shareOut(steps: number, from: number, to: number, recorded: PastDay[] = []): PastDay[] {
  const last = localDay(new Date(to));
  const days: string[] = [];
  for (let day = localDay(new Date(from)); day < last; day = addDays(day, 1)) days.push(day);
  let open = steps;
  const known = days.map((day) => {
    const record = recorded.find(({ date }) => date === day);
    if (!record) return null;
    const share = Math.min(record.steps, open);
    open -= share;
    return share;
  });
  const times = days.map((day, index) => (known[index] === null ? wakingTime(day, from, to) : 0));
  const whole = times.reduce((sum, time) => sum + time, wakingTime(last, from, to));
  const past = days.map((date, index) => ({
    date,
    steps: known[index] ?? (whole ? Math.floor((open * times[index]!) / whole) : 0),
  }));
  return [...past, { date: last, steps: past.reduce((left, share) => left - share.steps, steps) }];
}

/**
 * A reading leaves what was counted since the one before to its own day. A closed app may not read the counter, so that
 * can be the steps of several days: here each day gets its share instead.
 */
export function withShares({ state, pastDay }: DayCount, shares: PastDay[]): DayCount {
  if (!state || !pastDay) throw new Error('Only a reading that closes a day has anything to share');
  const shareOf = (day: string) => shares.find(({ date }) => date === day)?.steps ?? 0;
  const previous = { date: pastDay.date, steps: pastDay.steps + shareOf(pastDay.date) };
  const own = shareOf(state.day);
  return {
    state: { ...state, dayStartCounter: state.lastCounter - own, previous },
    total: state.accumulated + own,
    pastDay: previous,
  };
}

/** Two sources see the same steps, so the larger one counts and they are never added. */
export function maxSteps(...values: (number | null | undefined)[]): number | null {
  const counts = values.filter((value): value is number => Number.isFinite(value) && value! >= 0);
  return counts.length > 0 ? Math.max(...counts) : null;
}
