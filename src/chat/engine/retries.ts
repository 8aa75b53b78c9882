/** Each wait is twice as long as the one before. */
export const FIRST_RETRY_MS = 4000;
export const LONGEST_RETRY_MS = 60_000;
