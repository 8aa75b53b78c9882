import type { Loaded } from '@/core/hooks/useLoaded';
import { usePolling } from '@/core/hooks/usePolling';

const POLL_INTERVAL_MS = 4000;
const POLL_MAX_ATTEMPTS = 45;

const runningStatuses: unknown[] = ['pending', 'processing'];

export const isRunning = (status: string | null | undefined): boolean => runningStatuses.includes(status);

/** Asks again for a list while the service works on something in it: 4 seconds after each answer, for a while. */
export function useJobPolling({ data, reload }: Pick<Loaded<unknown>, 'data' | 'reload'>, hasRunning: boolean): void {
  usePolling(reload, {
    everyMs: POLL_INTERVAL_MS,
    times: POLL_MAX_ATTEMPTS,
    active: hasRunning,
    since: data,
  });
}
