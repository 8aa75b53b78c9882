import { apiErrorCode, apiErrorStatus } from '@/core/api/errorTexts';
import type { TextKey } from '@/i18n';

/** What kept an existing pro account from coming back. */
export function reconnectErrorKey(failure: unknown): TextKey {
  const status = apiErrorStatus(failure);
  const message = failure instanceof Error ? failure.message : '';
  if (status === 401 || message.includes('Identifiants invalides')) {
    return 'business.reconnectPro.errorInvalidCredentials';
  }
  if (status === 404 || apiErrorCode(failure) === 'no_linked_account' || message.includes('no_linked_account')) {
    return 'business.reconnectPro.errorNoLinkedAccount';
  }
  return 'business.reconnectPro.errorGeneric';
}
