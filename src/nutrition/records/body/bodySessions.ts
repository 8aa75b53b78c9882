import type { BodyPhotoSession } from '@/core/api/records/health';
import { noonOf } from '@/core/format/days';

const DAY_MS = 86_400_000;
const DAYS_UNTIL_REMINDER = 7;

interface BodySessions {
  unfinished: BodyPhotoSession | undefined;
  /** The others, as the service sends them: the latest first. */
  listed: BodyPhotoSession[];
  /** Since the latest analysis, when it is time for new photos; null otherwise. */
  daysToRemindOf: number | null;
}

/** Its side photo is still to be taken. */
export const isUnfinished = ({ analysis_status }: BodyPhotoSession): boolean => analysis_status === 'waiting_side';

export function sortSessions(sessions: readonly BodyPhotoSession[], now = Date.now()): BodySessions {
  const unfinished = sessions.find(isUnfinished);
  const listed = sessions.filter((session) => !isUnfinished(session));
  const analysed = listed.find(({ analysis_status }) => analysis_status === 'done');
  const days = analysed ? Math.floor((now - noonOf(analysed.taken_at).getTime()) / DAY_MS) : 0;
  return { unfinished, listed, daysToRemindOf: !unfinished && days >= DAYS_UNTIL_REMINDER ? days : null };
}

export const sessionTitle = (position: number, count: number): string =>
  position === 0 ? '📸 Dernière session' : `📸 Session #${count - position}`;
