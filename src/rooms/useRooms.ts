import { useMuting } from '@/chat/useMuting';
import { messagesApi } from '@/core/api/messagesApi';
import type { RoomTicket, TradingSalon } from '@/core/api/records/rooms';
import { ticketsApi } from '@/core/api/ticketsApi';
import { tradingApi } from '@/core/api/tradingApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { showError } from '@/core/ui/over/showError';
import { useTranslation } from '@/i18n';
import { mergeRows, type RoomTab } from './roomRows';

const salonsOf = (answer: Promise<{ salons?: TradingSalon[] }>) =>
  answer.then(({ salons }) => salons ?? []).catch(() => []);

/** The active ones together with the salons of the user and of the account's company. */
async function readRows(token: string, adminToken: string | null, tab: RoomTab): Promise<RoomTicket[]> {
  if (tab === 'archived') return (await ticketsApi.list(token, true)).tickets;
  const [{ tickets }, own, company] = await Promise.all([
    ticketsApi.list(token),
    salonsOf(tradingApi.mySalons(token)),
    adminToken ? salonsOf(tradingApi.adminMobileSalons(adminToken)) : [],
  ]);
  return mergeRows(tickets, [...own, ...company]);
}

/** One tab of the signed-in account's rooms: it opens with what it showed last, and is read again behind that. */
export function useRooms(tab: RoomTab) {
  const { token, businessAdminToken: adminToken } = useAuth();
  const { t, language } = useTranslation();
  const loaded = useLoaded(['rooms', tab, language, adminToken !== null], (access) => readRows(access, adminToken, tab), {
    remembered: true,
  });
  const mute = useMuting(loaded);

  /** The row goes once the service has done it; what failed may have arrived all the same. */
  async function takeOut({ room_id }: RoomTicket, write: (access: string) => Promise<unknown>, words: string): Promise<void> {
    if (!token) return;
    try {
      await write(token);
      loaded.change((rows) => rows.filter((row) => row.room_id !== room_id));
    } catch {
      void loaded.reload();
      showError(words);
    }
  }

  return {
    loaded,
    archive: (row: RoomTicket) =>
      takeOut(row, (access) => messagesApi.archive(access, row.room_id, 'flight', tab === 'active'), t('rooms.errorArchive')),
    leave: (row: RoomTicket) => takeOut(row, (access) => ticketsApi.leaveRoom(access, row.room_id), t('rooms.errorLeave')),
    toggleMute: ({ room_id, muted }: RoomTicket) =>
      mute(room_id, 'flight', !muted, (rows) => rows.map((row) => (row.room_id === room_id ? { ...row, muted: !muted } : row))),
  };
}
