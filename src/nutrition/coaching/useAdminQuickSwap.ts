import { useState } from 'react';
import { authApi } from '@/core/api/authApi';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useLoaded } from '@/core/hooks/useLoaded';
import { openLink } from '@/core/links/openLink';

interface BackOfficeAnswer {
  adminUrl?: unknown;
  error?: unknown;
}

/** An account exists only where there is an address that leads to it. */
const addressIn = ({ adminUrl }: BackOfficeAnswer): string | null =>
  typeof adminUrl === 'string' && adminUrl ? adminUrl : null;

/** The way of somebody who has a back-office account into it, in the system's browser; each press asks for a new link. */
export function useAdminQuickSwap() {
  const { token } = useAuth();
  const opening = useBusyAction();
  const [error, setError] = useState<string | null>(null);
  const account = useLoaded(
    ['back-office account'],
    async (access) => ({ exists: addressIn(await authApi.getAdminToken(access)) !== null }),
    { onFocus: false },
  );

  const openAdminBackoffice = async (): Promise<void> => {
    if (!token) return;
    await opening.run(
      async () => {
        setError(null);
        const answer: BackOfficeAnswer = await authApi.getAdminToken(token);
        const address = addressIn(answer);
        account.change(() => ({ exists: address !== null }));
        if (!address) setError(typeof answer.error === 'string' ? answer.error : 'unknown_error');
        else if (!(await openLink(address))) setError('cannot_open_url');
      },
      (failure) => setError(failure instanceof Error ? failure.message : 'unknown_error'),
    );
  };

  return {
    openAdminBackoffice,
    isLoading: opening.busy,
    /** Null until it is known. */
    hasAdminAccount: account.failure ? false : (account.data?.exists ?? null),
    error,
  };
}
