import { useState } from 'react';
import { localDay } from '@/core/format/days';
import { returnsSoFar, useClock } from './useClock';

interface ShownDay {
  day: string;
  /** The current day. */
  today: string;
  show: (day: string) => void;
}

/**
 * The day on show of a page that steps through days: today, and the next one as soon as it begins, unless another was
 * chosen. A day that `isHeld` when it ends, because something is half typed, stays until the app has been left.
 */
export function useShownDay(isHeld: (day: string) => boolean = () => false): ShownDay {
  // One reading, so that a new day and the return to the app that shows it are seen together.
  const moment = useClock((now) => `${localDay(now)} ${returnsSoFar()}`);
  const [today, returns] = moment.split(' ') as [string, string];
  const [shown, setShown] = useState({ day: today, followsToday: true, moment, returns });
  let { day } = shown;
  if (moment !== shown.moment) {
    if (shown.followsToday && (returns !== shown.returns || !isHeld(day))) day = today;
    setShown({ day, followsToday: shown.followsToday || day === today, moment, returns });
  }
  return { day, today, show: (next) => setShown({ day: next, followsToday: next === today, moment, returns }) };
}
