import { ReadableError } from '@/core/api/ReadableError';
import { sendAgain } from '@/core/auth/sendAgain';
import { useAuth } from '@/core/auth/useAuth';
import { useTranslation } from '@/i18n';

/**
 * Sends one request with the company's session, which is opened anew where it is missing or no longer accepted. Where
 * that fails too, the caller hears why nothing went.
 */
export function useProRequest() {
  const { t } = useTranslation();
  const { user, businessAdminToken, replaceBusinessToken } = useAuth();
  return async function ask<Answer>(send: (adminToken: string) => Promise<Answer>): Promise<Answer> {
    const replace = async (refused: string | null) => (user ? replaceBusinessToken(user.id, refused) : null);
    const token = businessAdminToken ?? (await replace(null));
    if (token === null) throw new ReadableError(t('pro.noSession'));
    return sendAgain(token, send, replace);
  };
}
