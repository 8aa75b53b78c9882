import { useState } from 'react';
import { localDay } from '../format/days';
import { usePolling } from './usePolling';

const LOOK_EVERY_MS = 30_000;

/** The current day, for a screen that stays open over midnight. */
export function useToday(): string {
  const [today, setToday] = useState(() => localDay());
  usePolling(() => setToday(localDay()), { everyMs: LOOK_EVERY_MS, active: true, atOnce: true });
  return today;
}
