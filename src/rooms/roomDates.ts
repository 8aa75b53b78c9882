import { ddmmyyyyToIso } from '@/core/format/dates';

export type DateProblem = 'errorInvalidDate' | 'errorInvalidEndDate' | 'errorEndDateBeforeStart';

/** The typed first and last day of a room as the service takes them, or what is wrong with them. The last may be left out. */
export function readRoomDates(
  typedStart: string,
  typedEnd: string,
): { problem: DateProblem } | { problem: null; start: string; end: string | null } {
  const start = ddmmyyyyToIso(typedStart.trim());
  if (!start) return { problem: 'errorInvalidDate' };
  if (!typedEnd.trim()) return { problem: null, start, end: null };
  const end = ddmmyyyyToIso(typedEnd.trim());
  if (!end) return { problem: 'errorInvalidEndDate' };
  return end < start ? { problem: 'errorEndDateBeforeStart' } : { problem: null, start, end };
}
