export interface Clock {
  now(): number;
  /** Returns what calls the action off. */
  after(milliseconds: number, action: () => void): () => void;
}

/** A timer for longer than this fires at once. */
const LONGEST_TIMER_MS = 2 ** 31 - 1;

export const systemClock: Clock = {
  now: () => Date.now(),
  after(milliseconds, action) {
    const wait = (left: number) => {
      const part = Math.min(left, LONGEST_TIMER_MS);
      timer = setTimeout(() => (left > part ? wait(left - part) : action()), part);
    };
    let timer: ReturnType<typeof setTimeout>;
    wait(milliseconds);
    return () => clearTimeout(timer);
  },
};

export const pause = (clock: Clock, milliseconds: number): Promise<void> =>
  new Promise((resolve) => void clock.after(milliseconds, resolve));
