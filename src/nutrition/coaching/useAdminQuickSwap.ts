import { authApi } from '@/core/api/authApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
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
  const { busy, error, setError, send } = useSend(
    (failure) => (failure instanceof Error ? failure.message : 'unknown_error'),
    { inPage: true },
  );
  const account = useLoaded(
    ['back-office account'],
    async (access) => ({ exists: addressIn(await authApi.getAdminToken(access)) !== null }),
    { onFocus: false },
  );

  const openAdminBackoffice = () =>
    send(authApi.getAdminToken, async (answer: BackOfficeAnswer) => {
      const address = addressIn(answer);
      account.change(() => ({ exists: address !== null }));
      if (!address) setError(typeof answer.error === 'string' ? answer.error : 'unknown_error');
      else if (!(await openLink(address))) setError('cannot_open_url');
    });

  return {
    openAdminBackoffice,
    isLoading: busy,
    /** Null until it is known. */
    hasAdminAccount: account.failure ? false : (account.data?.exists ?? null),
    error,
  };
}
