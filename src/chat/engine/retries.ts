import { ApiError } from '@/core/api/ApiError';

/** Each wait is twice as long as the one before. */
export const FIRST_RETRY_MS = 4000;
export const LONGEST_RETRY_MS = 60_000;

/** Whether asking again later can help. */
export const isPassing = (failure: unknown): boolean =>
  !(failure instanceof ApiError) || failure.status === 0 || failure.status >= 500;
