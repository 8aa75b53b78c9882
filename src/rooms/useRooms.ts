import { useMuting } from '@/chat/useMuting';
import { messagesApi } from '@/core/api/messagesApi';
import type { RoomTicket, TradingSalon } from '@/core/api/records/rooms';
import { ticketsApi } from '@/core/api/ticketsApi';
import { tradingApi } from '@/core/api/tradingApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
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
  const { businessAdminToken: adminToken } = useAuth();
  const { t, language } = useTranslation();
  const loaded = useLoaded(['rooms', tab], (access) => readRows(access, adminToken, tab), {
    staysHeld: true,
    since: `${language} ${adminToken !== null}`,
  });
  const mute = useMuting(loaded);

  const { send } = useSend(undefined, { several: true });

  /** The row goes once the service has done it. Ends with the exchange, however that does. */
  const takeOut = ({ room_id }: RoomTicket, write: (access: string) => Promise<unknown>, words: string) =>
    new Promise<void>((end) => {
      const writeAndDrop = async (access: string) => {
        await write(access);
        loaded.change((rows) => rows.filter((row) => row.room_id !== room_id));
      };
      send((access) => writeAndDrop(access).finally(end), undefined, { words: () => words });
    });

  return {
    loaded,
    archive: (row: RoomTicket) =>
      takeOut(row, (access) => messagesApi.archive(access, row.room_id, 'flight', tab === 'active'), t('rooms.errorArchive')),
    leave: (row: RoomTicket) => takeOut(row, (access) => ticketsApi.leaveRoom(access, row.room_id), t('rooms.errorLeave')),
    toggleMute: ({ room_id, muted }: RoomTicket) =>
      mute(room_id, 'flight', !muted, (rows) => rows.map((row) => (row.room_id === room_id ? { ...row, muted: !muted } : row))),
  };
}
