// The phone's time. It stands still until the test lets some of it pass, and then jumps from one timer to the next.
{
  const takeTurn = globalThis.setTimeout;
  const RealDate = Date;
  let now = Date.now();
  let lastTimer = 0;
  const timers = new Map();

  const start = (work, delay, interval, values) => {
    lastTimer += 1;
    timers.set(lastTimer, { at: now + Math.max(0, Number(delay) || 0), work, interval, values });
    return lastTimer;
  };

  RealDate.now = () => now;
  globalThis.Date = new Proxy(RealDate, {
    construct: (date, values, made) => Reflect.construct(date, values.length ? values : [now], made === globalThis.Date ? date : made),
    apply: () => new RealDate(now).toString(),
  });
  RealDate.prototype.constructor = globalThis.Date;

  globalThis.setTimeout = (work, delay, ...values) => start(work, delay, 0, values);
  globalThis.setInterval = (work, delay, ...values) => start(work, delay, Math.max(10, Number(delay) || 0), values);
  globalThis.requestAnimationFrame = (work) => start(() => work(now), 16, 0, []);
  globalThis.clearTimeout = globalThis.clearInterval = globalThis.cancelAnimationFrame = (timer) => timers.delete(timer);
  globalThis.queueMicrotask = (work) => void Promise.resolve().then(work);
  globalThis.nativePerformanceNow = () => now;

  // React's work waits in the phone's own queue.
  const schedule = (task) =>
    start(() => {
      const { work } = task;
      task.work = null;
      const rest = work?.(false);
      if (typeof rest !== 'function') return;
      task.work = rest;
      schedule(task);
    }, 0, 0, []);
  globalThis.nativeRuntimeScheduler = {
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
    unstable_now: () => now,
    unstable_getCurrentPriorityLevel: () => 3,
    unstable_shouldYield: () => false,
    unstable_requestPaint: () => {},
    unstable_scheduleCallback: (priority, work) => {
      const task = { work };
      schedule(task);
      return task;
    },
    unstable_cancelCallback: (task) => {
      task.work = null;
    },
  };

  const nextTimer = (end) => {
    let next = null;
    for (const [id, timer] of timers) if (timer.at <= end && (!next || timer.at < next.at)) next = Object.assign(timer, { id });
    return next;
  };

  /** Each timer has a turn of its own, so that promises are kept in between. */
  const pass = (milliseconds) => {
    const end = now + milliseconds;
    const turn = () => {
      device.afterDrawing();
      const next = nextTimer(end);
      if (!next) {
        now = end;
        return;
      }
      now = Math.max(now, next.at);
      if (next.interval) next.at = now + next.interval;
      else timers.delete(next.id);
      takeTurn(turn, 0);
      try {
        next.work(...next.values);
      } catch (error) {
        device.tell('fault', error?.stack ?? String(error));
      }
    };
    takeTurn(turn, 0);
  };

  globalThis.device = {
    pass,
    /** Tells the test something. */
    tell: (kind, value) => print(`\u0001${JSON.stringify({ kind, value })}`),
  };
}
