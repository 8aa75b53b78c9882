const LASTS_MS = 600;
let until = 0;

/** The user types or scrolls: what moves for decoration rests for a moment. */
export function askForStillness(): void {
  until = Date.now() + LASTS_MS;
}

export const isStillnessAsked = () => Date.now() < until;
