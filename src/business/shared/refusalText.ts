import { errorMessage } from '@/core/api/errorTexts';

/** What the service said when it refused something; the screen's own words for whatever else went wrong. */
export const refusalText = (failure: unknown, fallback: string): string => errorMessage(failure, fallback, 'refusal');
