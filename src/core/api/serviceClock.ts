let ahead = 0;

/** From the header of an answer; a browser may hide it from the page. */
export function noteServiceTime(date: string | null): void {
  const told = Date.parse(date ?? '');
  if (!Number.isNaN(told)) ahead = told - Date.now();
}

/** How far the service's clock and what the phone takes for it may lie apart. */
export const CLOCK_TOLERANCE_MS = 2 * 60_000;

/** What the service dates its records by: the phone's own clock may be hours wrong. */
export const serviceNow = (): number => Date.now() + ahead;
