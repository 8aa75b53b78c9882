import { useState } from 'react';
import type { TimetableHorizon } from './records';

/** The last day of the timetable, once an answer says that the planned time lies past it; a new time begins anew. */
export function useHorizon(departureAt: number, answers: readonly (TimetableHorizon | undefined)[]): string | null {
  const [held, setHeld] = useState({ departureAt, date: null as string | null });
  const past = answers.find((answer) => answer?.outOfHorizon);
  const kept = held.departureAt === departureAt ? held.date : null;
  const date = past ? (past.horizonEndDate ?? null) : kept;
  if (held.departureAt !== departureAt || held.date !== date) setHeld({ departureAt, date });
  return date;
}
