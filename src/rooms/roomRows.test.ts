import type { RoomTicket, TradingSalon } from '@/core/api/records/rooms';
import { mergeRows, searchRows } from './roomRows';

const ticket = (fields: Partial<RoomTicket>): RoomTicket => ({
  id: 1,
  room_id: 1,
  flight_number: 'LY386',
  flight_date: '2026-09-01',
  end_date: null,
  context_type: 'flight',
  unread_count: 0,
  created_by: null,
  muted: false,
  seat: null,
  pnr_last_chars: '',
  departure_city: null,
  arrival_city: null,
  created_at: '2026-08-01T10:00:00Z',
  ...fields,
});

const salon = (room_id: number, fields: Partial<TradingSalon> = {}): TradingSalon => ({
  salon_id: 900 + room_id,
  room_id,
  name: `Salon ${room_id}`,
  flight_date: null,
  context_type: '',
  created_at: '2026-08-01T10:00:00Z',
  muted: true,
  unread_count: 4,
  sector: 'Énergie',
  discovery_enabled: true,
  last_message_content: null,
  last_message_at: null,
  ...fields,
});

test('each room shows once: as its ticket, else as the first salon that has it', () => {
  const tickets = [ticket({ id: 7, room_id: 2 }), ticket({ id: 3, room_id: 1 })];
  const salons = [salon(5), salon(1), salon(7, { context_type: 'business' }), salon(5, { name: 'Twice' })];
  const rows = mergeRows(tickets, salons);
  expect(rows.map(({ room_id }) => room_id)).toEqual([2, 1, 5, 7]);
  expect(rows[1]).toBe(tickets[1]);
  expect(rows[2]).toMatchObject({
    id: 5,
    flight_number: 'Salon 5',
    flight_date: '',
    context_type: 'friend_group',
    unread_count: 4,
    muted: true,
    pnr_last_chars: '',
  });
  expect(rows[3]!.context_type).toBe('business');
});

test.each([
  ['  ', ['LY386', '6h881', 'JAZZ']],
  ['ISRAIR', ['6h881']],
  ['el', ['LY386']],
  ['01/09/2026', ['LY386']],
  ['2026-09-02', ['6h881']],
  ['rome jazz', ['LY386', 'JAZZ']],
  ['zurich', []],
])('%j finds %j', (query, titles) => {
  const rows = [
    ticket({ departure_city: 'Rome', arrival_city: 'Tel Aviv' }),
    ticket({ flight_number: '6h881', flight_date: '2026-09-02' }),
    ticket({ flight_number: 'JAZZ', flight_date: '' }),
  ];
  expect(searchRows(rows, query).map(({ flight_number }) => flight_number)).toEqual(titles);
});
