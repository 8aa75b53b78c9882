/**
 * Keeps planned actions with their due time and a real timeout each. An action fires when its
 * timeout ends or when the clock is moved past its due time, and leaves the set before it runs, so
 * it can't run twice.
 */
interface Planned {
  due: number;
  action: () => unknown;
  timer: ReturnType<typeof setTimeout>;
}

/** The service's clock and what waits for it. Moving it on lets everything happen that falls into the time skipped. */
export class Timers {
  private shift = 0;
  private readonly planned = new Set<Planned>();

  /** `run` calls an action and keeps what it throws. */
  constructor(
    private readonly clock: () => number,
    private readonly run: (action: () => unknown) => void,
  ) {}

  readonly now = (): number => this.clock() + this.shift;

  later(milliseconds: number, action: () => unknown): void {
    const planned = { due: this.now() + milliseconds, action, timer: setTimeout(() => this.fire(planned), milliseconds) };
    this.planned.add(planned);
  }

  move(milliseconds: number): void {
    const target = this.now() + milliseconds;
    // Searched anew each round, because an action may plan another one before the target.
    for (let next = this.nextUntil(target); next; next = this.nextUntil(target)) {
      // An overdue action must not turn the clock back.
      this.shift += Math.max(0, next.due - this.now());
      this.fire(next);
    }
    this.shift += target - this.now();
    for (const planned of this.planned) {
      clearTimeout(planned.timer);
      // The timeouts still count the old delay: with 90 seconds planned and 70 skipped, 20 remain.
      planned.timer = setTimeout(() => this.fire(planned), planned.due - this.now());
    }
  }

  end(): void {
    for (const { timer } of this.planned) clearTimeout(timer);
    this.planned.clear();
  }

  private nextUntil(target: number): Planned | undefined {
    const due = [...this.planned].filter((planned) => planned.due <= target);
    return due.sort((one, other) => one.due - other.due)[0];
  }

  private fire(planned: Planned): void {
    clearTimeout(planned.timer);
    this.planned.delete(planned);
    this.run(planned.action);
  }
}
