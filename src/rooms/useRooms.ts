import { useIsFocused } from '@react-navigation/native';
import { useEffect, useSyncExternalStore } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import type { RoomTicket } from '@/core/api/records/rooms';
import { useAuth } from '@/core/auth/useAuth';
import { useAppInForeground } from '@/core/hooks/useAppInForeground';
import { useTranslation } from '@/i18n';
import { createRoomLists, type RoomTab } from './roomLists';

const roomLists = createRoomLists();
const NOBODY = 0;

/** One tab of the signed-in account's rooms, read again each time the screen comes back into view. */
export function useRooms(tab: RoomTab) {
  const { user, token, businessAdminToken: adminToken } = useAuth();
  const { t, language } = useTranslation();
  const userId = user?.id ?? NOBODY;
  const { rows, failure } = useSyncExternalStore(roomLists.subscribe, () => roomLists.get(userId, tab));

  const isFocused = useIsFocused();
  const inForeground = useAppInForeground();
  const inView = isFocused && inForeground;
  useEffect(() => {
    if (inView && token) void roomLists.load({ userId, token, adminToken }, tab);
  }, [inView, userId, token, adminToken, tab, language]);

  const owner = token ? { userId, token, adminToken } : null;
  return {
    rows,
    error: failure ? errorMessage(failure, t('rooms.errorLoad')) : null,
    reload: async () => owner && roomLists.load(owner, tab),
    archive: async (row: RoomTicket) => owner && roomLists.archive(owner, row, tab === 'active'),
    leave: async (row: RoomTicket) => owner && roomLists.leave(owner, row.room_id),
    toggleMute: async (row: RoomTicket) => owner && roomLists.setMuted(owner, row.room_id, !row.muted),
  };
}
