import { apiErrorStatus, errorMessage } from '@/core/api/errorTexts';
import { ReadableError } from '@/core/api/ReadableError';

/** What the service said when it refused something; the screen's own words for whatever else went wrong. */
export function refusalText(failure: unknown, fallback: string): string {
  const status = apiErrorStatus(failure) ?? 0;
  const isRefusal = failure instanceof ReadableError || (status >= 1 && status <= 499);
  return isRefusal ? errorMessage(failure, fallback) : fallback;
}
