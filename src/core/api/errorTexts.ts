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

function textOfCode(error: unknown): string | null {
  const code = apiErrorCode(error);
  return code !== null && Object.hasOwn(API_ERROR_TEXT_KEYS, code) ? i18n.t(API_ERROR_TEXT_KEYS[code]!) : null;
}

/** The text for what the service said went wrong, or null when it said nothing that has a text. */
export function friendlyApiError(error: unknown): string | null {
  return textOfCode(error) ?? (apiErrorStatus(error) === 429 ? i18n.t('apiErrors.quota') : null);
}

export function apiErrorText(error: unknown, fallback: string): string {
  return friendlyApiError(error) ?? fallback;
}

/** Some refusals name a code in place of a sentence. */
const looksLikeCode = (text: string) => /^\w+$/.test(text) && text.includes('_');

/**
 * The one way from a failure to the text on a screen. An error's own message may hold addresses and exceptions and is
 * for the log: shown are the text for the service's code, the service's own sentence, what keeps the connection, or
 * else the screen's words.
 */
export function errorMessage(error: unknown, fallback: string): string {
  if (error instanceof ReadableError) return error.message || fallback;
  if (!(error instanceof ApiError)) return fallback;
  if (error.status === 0) {
    const tookTooLong = networkErrorMessage('timeout');
    return error.message === tookTooLong ? tookTooLong : networkErrorMessage('unreachable');
  }
  const sentence = fieldOf(error.data, 'error');
  const isSentence = typeof sentence === 'string' && sentence.trim() !== '' && !looksLikeCode(sentence);
  return textOfCode(error) ?? (isSentence ? sentence : apiErrorText(error, fallback));
}
