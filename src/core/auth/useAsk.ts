import { ReadableError } from '@/core/api/ReadableError';
import { useTranslation } from '@/i18n';
import { sendAgain } from './sendAgain';
import { useAuth } from './useAuth';

/** In whose name the service is asked: the person's, or the company's. */
export type Asker = 'user' | 'business';

/**
 * One request in somebody's name. The company's session is opened anew where it is missing or no longer accepted; where
 * that fails too, the caller hears why nothing went.
 */
export function useAsk(as: Asker) {
  const { t } = useTranslation();
  const { user, token, businessAdminToken, replaceBusinessToken } = useAuth();
  return async function ask<Answer>(send: (token: string) => Promise<Answer>): Promise<Answer> {
    if (as === 'user') {
      if (token) return send(token);
      throw new ReadableError(t('auth.errorNotConnected'));
    }
    const replace = async (refused: string | null) => (user ? replaceBusinessToken(user.id, refused) : null);
    const access = businessAdminToken ?? (await replace(null));
    if (access === null) throw new ReadableError(t('pro.noSession'));
    return sendAgain(access, send, replace);
  };
}
