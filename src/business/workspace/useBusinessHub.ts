import { useEffect, useEffectEvent, useState } from 'react';
import { businessApi } from '@/core/api/businessApi';
import type { BusinessRoomStatus } from '@/core/api/records/business';
import { useAuth } from '@/core/auth/useAuth';
import type { NotificationCounts } from './modules';

const noRooms: BusinessRoomStatus = { own: null, memberOf: [] };

/** What the hub knows of the device's pro account; a personal user who has one is taken to it. */
export function useBusinessHub() {
  const { user, token, businessAdminToken, savedAccounts, switchAccount } = useAuth();
  const isPro = user?.account_kind === 'pro';
  const savedPro = savedAccounts.find(({ accountKind }) => accountKind === 'pro');
  const proAccount = isPro ? savedAccounts.find(({ id }) => id === user.id) : savedPro;
  const [switching, setSwitching] = useState(!isPro && savedPro !== undefined);
  const [rooms, setRooms] = useState<{ token: string; status: BusinessRoomStatus } | null>(null);
  const [counts, setCounts] = useState<{ adminToken: string; counts: NotificationCounts } | null>(null);

  const openProAccount = useEffectEvent(() => (isPro || !savedPro ? null : switchAccount(savedPro.id)));
  useEffect(() => {
    let current = true;
    const settle = () => current && setSwitching(false);
    void openProAccount()?.then(settle, settle);
    return () => void (current = false);
  }, []);

  const roomsToken = isPro ? token : null;
  useEffect(() => {
    if (!roomsToken) return undefined;
    let current = true;
    const keep = (status: BusinessRoomStatus) => current && setRooms({ token: roomsToken, status });
    businessApi.roomStatus(roomsToken).then(keep, () => keep(noRooms));
    return () => void (current = false);
  }, [roomsToken]);

  const countsToken = isPro ? businessAdminToken : null;
  useEffect(() => {
    if (!countsToken) return undefined;
    let current = true;
    const keep = (found: NotificationCounts = {}) => current && setCounts({ adminToken: countsToken, counts: found });
    businessApi.getNotificationCounts(countsToken).then(
      (answer) => keep(answer.counts),
      () => keep(),
    );
    return () => void (current = false);
  }, [countsToken]);

  const admin = proAccount?.admin as { modules?: string[] } | undefined;
  return {
    isPro,
    hasPro: isPro || savedPro !== undefined,
    savedPro,
    switching,
    enabledModules: admin?.modules ?? [],
    roomStatus: rooms && rooms.token === roomsToken ? rooms.status : null,
    loadingRooms: roomsToken !== null && rooms?.token !== roomsToken,
    counts: counts && counts.adminToken === countsToken ? counts.counts : {},
  };
}
