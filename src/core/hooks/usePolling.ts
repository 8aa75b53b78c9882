import { useEffect, useEffectEvent, useRef } from 'react';
import { useInFront } from './useInFront';

export interface Polling {
  everyMs: number;
  /** There is something to wait for. The count of runs begins anew each time this becomes true. */
  active: boolean;
  /** How many runs are worth the wait. */
  times?: number;
  /** Another value begins the wait for the next run anew: the latest answer, for instance. */
  since?: unknown;
}

/** Repeats `run` while its screen is in front. A run that takes longer than the interval is not overtaken. */
export function usePolling(
  run: () => unknown,
  { everyMs, active, times = Infinity, since }: Polling,
): void {
  const isInFront = useInFront();
  const runs = useRef(0);
  const busy = useRef(false);
  const tick = useEffectEvent(async () => {
    if (busy.current) return;
    busy.current = true;
    try {
      await run();
    } catch {
      // The next run tries again.
    } finally {
      busy.current = false;
    }
  });

  useEffect(() => {
    if (active) runs.current = 0;
  }, [active]);

  const running = active && isInFront;
  useEffect(() => {
    if (!running) return;
    const timer = setInterval(() => {
      if (runs.current >= times) return clearInterval(timer);
      runs.current += 1;
      void tick();
    }, everyMs);
    return () => clearInterval(timer);
  }, [running, everyMs, times, since]);
}
