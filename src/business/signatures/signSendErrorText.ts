import { apiErrorCode, errorMessage } from '@/core/api/errorTexts';
import { fieldOf } from '@/core/api/request';
import i18n from '@/i18n';

/** Why an envelope didn't go out. When it reached nobody, what it cost may have been given back. */
export function signSendErrorText(failure: unknown, fallback: string): string {
  if (apiErrorCode(failure) === 'sign_not_delivered') {
    const refunded = Number(fieldOf((failure as { data?: unknown }).data, 'refunded')) > 0;
    return [i18n.t('apiErrors.signNotDelivered'), ...(refunded ? [i18n.t('apiErrors.signRefunded')] : [])].join(' ');
  }
  return errorMessage(failure, errorMessage(failure, fallback, 'refusal'), 'none');
}
