import { messagesApi } from '@/core/api/messagesApi';
import type { RoomTicket, TradingSalon } from '@/core/api/records/rooms';
import { ticketsApi } from '@/core/api/ticketsApi';
import { tradingApi } from '@/core/api/tradingApi';
import { latestRequest } from '@/core/hooks/useLatestRequest';
import { createListeners } from '@/core/store';
import { mergeRows } from './roomRows';

export type RoomTab = 'active' | 'archived';

/** Whose rooms are meant, and the right to read and change them. */
export interface RoomOwner {
  userId: number;
  token: string;
  /** Also brings the salons of the account's company. */
  adminToken: string | null;
}

interface RoomList {
  /** Null until the first answer. */
  rows: RoomTicket[] | null;
  /** Why the last load failed. */
  failure: unknown;
}

type ChangeRows = (rows: RoomTicket[], tab: RoomTab) => RoomTicket[];

const tabs: RoomTab[] = ['active', 'archived'];
const unread: RoomList = { rows: null, failure: null };

const salonsOf = (answer: Promise<{ salons?: TradingSalon[] }>) =>
  answer.then(({ salons }) => salons ?? []).catch(() => []);

async function readRows({ token, adminToken }: RoomOwner, tab: RoomTab): Promise<RoomTicket[]> {
  if (tab === 'archived') return (await ticketsApi.list(token, true)).tickets;
  const [{ tickets }, own, company] = await Promise.all([
    ticketsApi.list(token),
    salonsOf(tradingApi.mySalons(token)),
    adminToken ? salonsOf(tradingApi.adminMobileSalons(adminToken)) : [],
  ]);
  return mergeRows(tickets, [...own, ...company]);
}

/** The home lists of this device's accounts: what was read once shows at once, and is read again behind. */
export function createRoomLists() {
  const lists = new Map<string, RoomList>();
  const { tell, subscribe } = createListeners();
  const beginRequest = latestRequest();
  const muting = new Map<string, { wanted: boolean }>();
  let repeatLoad: (() => Promise<void>) | null = null;

  const keyOf = (userId: number, tab: RoomTab) => `${userId} ${tab}`;
  const get = (userId: number, tab: RoomTab) => lists.get(keyOf(userId, tab)) ?? unread;

  function put(userId: number, tab: RoomTab, changes: Partial<RoomList>): void {
    lists.set(keyOf(userId, tab), { ...get(userId, tab), ...changes });
    tell();
  }

  function changeRows(userId: number, change: ChangeRows): void {
    for (const tab of tabs) {
      const { rows } = get(userId, tab);
      if (rows) put(userId, tab, { rows: change(rows, tab) });
    }
  }

  async function load(owner: RoomOwner, tab: RoomTab): Promise<void> {
    const { userId } = owner;
    const isLatest = beginRequest();
    repeatLoad = () => load(owner, tab);
    if (get(userId, tab).failure) put(userId, tab, { failure: null });
    let changes: Partial<RoomList>;
    try {
      const rows = await readRows(owner, tab);
      const withMute = (row: RoomTicket) => {
        const change = muting.get(`${userId} ${row.room_id}`);
        return change ? { ...row, muted: change.wanted } : row;
      };
      changes = { rows: rows.map(withMute), failure: null };
    } catch (failure) {
      changes = { failure };
    }
    if (!isLatest()) return;
    repeatLoad = null;
    put(userId, tab, changes);
  }

  /** An answer on its way may not know yet what has just been changed. */
  const renewAnswer = () => void repeatLoad?.();

  async function archive({ userId, token }: RoomOwner, row: RoomTicket, archived: boolean): Promise<void> {
    await messagesApi.archive(token, row.room_id, 'flight', archived);
    const goal = archived ? 'archived' : 'active';
    changeRows(userId, (rows, tab) => {
      const others = rows.filter(({ room_id }) => room_id !== row.room_id);
      return tab === goal ? [row, ...others] : others;
    });
    renewAnswer();
  }

  async function leave({ userId, token }: RoomOwner, roomId: number): Promise<void> {
    await ticketsApi.leaveRoom(token, roomId);
    changeRows(userId, (rows) => rows.filter(({ room_id }) => room_id !== roomId));
    renewAnswer();
  }

  /** Shows at once; a press during the request counts once that has ended. */
  async function setMuted({ userId, token }: RoomOwner, roomId: number, muted: boolean): Promise<void> {
    const show = (value: boolean) =>
      changeRows(userId, (rows) => rows.map((row) => (row.room_id === roomId ? { ...row, muted: value } : row)));
    show(muted);
    const place = `${userId} ${roomId}`;
    const running = muting.get(place);
    if (running) {
      running.wanted = muted;
      return;
    }
    const change = { wanted: muted };
    muting.set(place, change);
    let stored = !muted;
    while (change.wanted !== stored) {
      const sent = change.wanted;
      try {
        await messagesApi.mute(token, roomId, 'flight', sent);
        stored = sent;
      } catch {
        change.wanted = stored;
      }
    }
    muting.delete(place);
    show(stored);
    renewAnswer();
  }

  return { get, subscribe, load, archive, leave, setMuted };
}
