import { ApiError } from './ApiError';
import { apiErrorStatus } from './errorTexts';
import { networkErrorMessage } from './request';

/** A write of which nobody knows whether it has arrived: the line broke, or the service did. */
export const wasUnanswered = (failure: unknown): boolean => {
  const status = apiErrorStatus(failure);
  return status !== null && (status === 0 || status === 408 || status >= 500);
};

/**
 * A question that has not been answered: nobody was there, had time, or knew who asks. Until it is, nothing may be taken
 * for missing, and asking again later can help.
 */
export const isSilent = (failure: unknown): boolean => {
  const status = apiErrorStatus(failure);
  return status === null || status === 401 || status === 429 || wasUnanswered(failure);
};

const LOOK_UP_MS = 10_000;

/** What is looked up after a failure, while the user still waits to hear of it: soon, or not at all. */
export function answeredSoon<Answer>(look: Promise<Answer>): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<never>((_, fail) => {
    timer = setTimeout(() => fail(new ApiError(networkErrorMessage('timeout'), 0)), LOOK_UP_MS);
  });
  return Promise.race([look, limit]).finally(() => clearTimeout(timer));
}
