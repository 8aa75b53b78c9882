import i18n, { type TextKey } from '@/i18n';
import { ApiError } from './ApiError';
import { ReadableError } from './ReadableError';
import { fieldOf, networkErrorMessage } from './request';

const API_ERROR_TEXT_KEYS: Record<string, TextKey> = {
  ROOM_PRIVATE: 'apiErrors.roomPrivate',
  sign_not_delivered: 'apiErrors.signNotDelivered',
  calories_too_low: 'apiErrors.caloriesTooLow',
  calories_too_high: 'apiErrors.caloriesTooHigh',
  birth_year_required: 'apiErrors.birthYearRequired',
  adults_only: 'apiErrors.adultsOnly',
  ai_quota: 'apiErrors.aiQuota',
};

export function apiErrorCode(error: unknown): string | null {
  const code = fieldOf((error as { data?: unknown } | null | undefined)?.data, 'code');
  return typeof code === 'string' && code !== '' ? code : null;
}

export function apiErrorStatus(error: unknown): number | null {
  const status = (error as { status?: unknown } | null | undefined)?.status;
  return typeof status === 'number' ? status : null;
}

/** Null for a record that the service doesn't have. */
export const ifFound = <Answer>(asked: Promise<Answer>): Promise<Answer | null> =>
  asked.catch((failure: unknown) => {
    if (apiErrorStatus(failure) === 404) return null;
    throw failure;
  });

function textOfCode(error: unknown): string | null {
  const code = apiErrorCode(error);
  return code !== null && Object.hasOwn(API_ERROR_TEXT_KEYS, code) ? i18n.t(API_ERROR_TEXT_KEYS[code]!) : null;
}

/** Some refusals name a code in place of a sentence. */
const looksLikeCode = (text: string) => /^\w+$/.test(text) && text.includes('_');

function sentenceOf(error: ApiError): string | null {
  if (error.status === 0) {
    const tookTooLong = networkErrorMessage('timeout');
    return error.message === tookTooLong ? tookTooLong : networkErrorMessage('unreachable');
  }
  const sentence = fieldOf(error.data, 'error');
  return typeof sentence === 'string' && sentence.trim() !== '' && !looksLikeCode(sentence) ? sentence : null;
}

/**
 * How much of the service's own words a screen shows beside our texts for its codes and for its limit of use:
 * - `any`: its sentence, also in place of our text for the limit, and what keeps the connection;
 * - `belowLimit`: the same, but our text for the limit comes first;
 * - `refusal`: its sentence when it refused, nothing when it failed itself or wasn't there;
 * - `none`: our texts alone.
 */
export type ServiceWords = 'any' | 'belowLimit' | 'refusal' | 'none';

/**
 * The one way from a failure to the text on a screen. An error's own message may hold addresses and exceptions and is
 * for the log: shown are the text for the service's code, the service's own sentence, what keeps the connection, or
 * else the screen's words.
 */
export function errorMessage(error: unknown, fallback: string, words: ServiceWords = 'any'): string {
  if (error instanceof ReadableError) return error.message || fallback;
  if (!(error instanceof ApiError)) return fallback;
  if (words === 'refusal' && (error.status === 0 || error.status >= 500)) return fallback;
  const known = textOfCode(error);
  const limit = error.status === 429 ? i18n.t('apiErrors.quota') : null;
  const sentence = words === 'none' ? null : sentenceOf(error);
  return known ?? (words === 'belowLimit' ? (limit ?? sentence) : (sentence ?? limit)) ?? fallback;
}
