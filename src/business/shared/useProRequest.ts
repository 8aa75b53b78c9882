import { ReadableError } from '@/core/api/ReadableError';
import { useAuth } from '@/core/auth/useAuth';
import { useTranslation } from '@/i18n';

/** Sends something with the company's session. Without one it is asked for anew, and the caller hears why nothing went. */
export function useProRequest() {
  const { t } = useTranslation();
  const { businessAdminToken, refreshBusinessSession } = useAuth();
  return async function ask<Answer>(send: (adminToken: string) => Promise<Answer>): Promise<Answer> {
    if (businessAdminToken) return send(businessAdminToken);
    refreshBusinessSession();
    throw new ReadableError(t('pro.noSession'));
  };
}
