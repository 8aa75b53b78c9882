import { apiErrorStatus, errorMessage } from '@/core/api/errorTexts';

/** A service that does not know the request has nothing to say that would help the user. */
export const deletionFailureText = (failure: unknown, fallback: string): string =>
  apiErrorStatus(failure) === 404 ? fallback : errorMessage(failure, fallback);
