import type { BodyPhotoSession } from './records';
import { noonOf } from '@/core/format/days';

const DAY_MS = 86_400_000;
const DAYS_UNTIL_REMINDER = 7;

interface BodySessions {
  unfinished: BodyPhotoSession | undefined;
  /** The others, as the service sends them: the latest first. */
  listed: BodyPhotoSession[];
  /** The days since the latest analysis, when it is time for new photos; null otherwise. */
  toRemindOf: (now: Date) => number | null;
}

/** Its side photo is still to be taken. */
export const isUnfinished = ({ analysis_status }: BodyPhotoSession): boolean => analysis_status === 'waiting_side';

export function sortSessions(sessions: readonly BodyPhotoSession[]): BodySessions {
  const unfinished = sessions.find(isUnfinished);
  const listed = sessions.filter((session) => !isUnfinished(session));
  const analysed = listed.find(({ analysis_status }) => analysis_status === 'done');
  function toRemindOf(now: Date): number | null {
    if (!analysed || unfinished) return null;
    const days = Math.floor((now.getTime() - noonOf(analysed.taken_at).getTime()) / DAY_MS);
    return days >= DAYS_UNTIL_REMINDER ? days : null;
  }
  return { unfinished, listed, toRemindOf };
}

export const sessionTitle = (position: number, count: number): string =>
  position === 0 ? '📸 Dernière session' : `📸 Session #${count - position}`;
