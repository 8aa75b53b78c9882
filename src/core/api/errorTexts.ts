import i18n, { type TextKey } from '@/i18n';
import { ApiError } from './ApiError';
import { fieldOf } from './request';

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

/** The text for what the service said went wrong, or null when it said nothing that has a text. */
export function friendlyApiError(error: unknown): string | null {
  const code = apiErrorCode(error);
  if (code !== null && Object.hasOwn(API_ERROR_TEXT_KEYS, code)) return i18n.t(API_ERROR_TEXT_KEYS[code]!);
  return apiErrorStatus(error) === 429 ? i18n.t('apiErrors.quota') : null;
}

export function apiErrorText(error: unknown, fallback: string): string {
  return friendlyApiError(error) ?? fallback;
}

/** What the service or the connection said; the screen's own words for any other failure. */
export function errorMessage(error: unknown, fallback: string): string {
  return (error instanceof ApiError && error.message) || fallback;
}
