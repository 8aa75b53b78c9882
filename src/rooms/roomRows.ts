import { matchesSearch } from '@/chat/feed/messageList';
import type { RoomTicket, TradingSalon } from '@/core/api/records/rooms';
import { isoToDdmmyyyy } from '@/core/format/dates';

/** Airlines that people search by name, by the beginning of their flight numbers. */
const airlines: Record<string, string> = { LY: 'El Al', IZ: 'Arkia', '6H': 'Israir' };

export type RoomTab = 'active' | 'archived';

/** A salon is listed among the rooms, though nobody has a ticket for it. */
export type RoomsRow = RoomTicket & { isSalon?: boolean };

function salonToRow(salon: TradingSalon): RoomsRow {
  return {
    id: salon.room_id,
    room_id: salon.room_id,
    flight_number: salon.name,
    flight_date: salon.flight_date ?? '',
    end_date: null,
    context_type: salon.context_type || 'friend_group',
    unread_count: salon.unread_count,
    created_by: null,
    muted: salon.muted,
    seat: null,
    pnr_last_chars: '',
    departure_city: null,
    arrival_city: null,
    created_at: salon.created_at,
    isSalon: true,
  };
}

/** The tickets, then the salons whose rooms are not among them; each room once. */
export function mergeRows(tickets: RoomTicket[], salons: TradingSalon[]): RoomTicket[] {
  const rows = new Map<number, RoomTicket>();
  for (const row of [...tickets, ...salons.map(salonToRow)]) if (!rows.has(row.room_id)) rows.set(row.room_id, row);
  return [...rows.values()];
}

function roomSearchText({ flight_number, flight_date, departure_city, arrival_city }: RoomTicket): string {
  const airline = airlines[flight_number.slice(0, 2).toUpperCase()];
  return [
    flight_number,
    airline,
    flight_date,
    isoToDdmmyyyy(flight_date) || flight_date,
    departure_city,
    arrival_city,
  ]
    .filter(Boolean)
    .join(' ');
}

export function searchRows(rows: RoomTicket[], query: string): RoomTicket[] {
  return query.trim() ? rows.filter((row) => matchesSearch(roomSearchText(row), query)) : rows;
}
