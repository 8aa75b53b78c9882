import { useEffect, useEffectEvent, useState } from 'react';
import { businessApi } from '../shared/businessApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';

/** What the hub knows of the device's pro account; a personal user who has one is taken to it. */
export function useBusinessHub() {
  const { user, businessAdminToken, savedAccounts, switchAccount } = useAuth();
  const isPro = user?.account_kind === 'pro';
  const savedPro = savedAccounts.find(({ accountKind }) => accountKind === 'pro');
  const proAccount = isPro ? savedAccounts.find(({ id }) => id === user.id) : savedPro;
  const [switching, setSwitching] = useState(!isPro && savedPro !== undefined);

  const openProAccount = useEffectEvent(() => (isPro || !savedPro ? null : switchAccount(savedPro.id)));
  useEffect(() => {
    let current = true;
    const settle = () => current && setSwitching(false);
    void openProAccount()?.then(settle, settle);
    return () => void (current = false);
  }, []);

  const rooms = useLoaded(isPro ? ['business rooms'] : null, businessApi.roomStatus, { isQuiet: true });
  const counts = useLoaded(
    isPro && businessAdminToken ? ['notification counts'] : null,
    businessApi.getNotificationCounts,
    { as: 'business', isQuiet: true },
  );

  const admin = proAccount?.admin as { modules?: string[] } | undefined;
  return {
    isPro,
    hasPro: isPro || savedPro !== undefined,
    savedPro,
    switching,
    enabledModules: admin?.modules ?? [],
    roomStatus: rooms.data,
    loadingRooms: isPro && !rooms.data && !rooms.failure,
    counts: counts.data?.counts ?? {},
  };
}
