import type { RoomFlightStatus } from '@/core/api/records/rooms';
import { describeFlightStatus } from './flightStatus';

const t = (key: string, values: object = {}) => [key.split('.')[1], ...Object.values(values)].join(' ');
const known: RoomFlightStatus = {
  status: 'Scheduled',
  gate: 'B7',
  baggage_belt: '3',
  delay_minutes: 0,
  scheduled_departure: 'soon',
  estimated_departure: null,
  departure_airport_iata: 'CDG',
  departure_terminal: '2',
  last_fetched_at: '2030-01-01T10:00:00Z',
};

test.each([
  ['cancelled wins over a delay', { status: 'CANCELLED', delay_minutes: 40 }, 'cancelled danger'],
  ['boarding says no delay', { status: 'Now boarding', delay_minutes: 40 }, 'boarding primary | gate B7 | CDG · T2'],
  ['landed names the belt', { status: 'Arrived' }, 'landed success | baggageBelt 3'],
  ['late', { delay_minutes: 25 }, 'delayed 25 warning | gate B7 | CDG · T2'],
  ['an unknown state is on time', { status: 'en route', gate: null }, 'onTime success | CDG · T2'],
  [
    'nothing known',
    { status: null, gate: null, departure_airport_iata: null, departure_terminal: null },
    'onTime success',
  ],
])('%s', (_, change, expected) => {
  const { label, tone, extra, info } = describeFlightStatus(t as never, { ...known, ...change });
  expect([`${label} ${tone}`, extra, info].filter(Boolean).join(' | ')).toBe(expected);
});

test('the expected departure comes before the planned one', () => {
  const planned = '2030-01-01T10:00:00Z';
  const infoOf = (estimated_departure: string | null) =>
    describeFlightStatus(t as never, { ...known, scheduled_departure: planned, estimated_departure }).info;
  expect(infoOf(null)).toMatch(/^✈ .*00.* · CDG · T2$/);
  expect(infoOf('2030-01-01T10:25:00Z')).toMatch(/^✈ .*25.* · CDG · T2$/);
});
