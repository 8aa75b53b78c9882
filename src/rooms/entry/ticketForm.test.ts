import { emptyTicketForm, readTicket, suggestEventTypes, type TicketForm } from './ticketForm';

const flight: TicketForm = {
  ...emptyTicketForm,
  reference: ' ly386 ',
  date: '31/02/2027',
  bookingReference: ' qx7 ',
  seat: ' 14c ',
};
const event: TicketForm = { ...emptyTicketForm, contextType: 'other', eventType: ' Restaurant ', date: '01/09/2026' };

const ticketOf = (form: TicketForm, friendGroupId?: number) => {
  const reading = readTicket(form, 'K3ZQ', friendGroupId);
  if (reading.problem) throw new Error(reading.problem);
  return JSON.parse(JSON.stringify(reading.ticket));
};

test('a ticket goes as it was typed, only its title in capitals', () => {
  expect(ticketOf(flight)).toEqual({
    flightNumber: 'LY386',
    flightDate: '2027-02-31',
    pnr: 'qx7',
    seat: '14c',
    contextType: 'flight',
  });
  expect(ticketOf({ ...flight, seat: ' ', endDate: flight.date }, 12)).toMatchObject({
    endDate: '2027-02-31',
    friendGroupId: 12,
  });
});

test('an event is named after its kind and its name, and gets a new reference each time', () => {
  const bare = ticketOf(event);
  expect(bare).toEqual({
    flightNumber: 'RESTAURANT #K3ZQ',
    flightDate: '2026-09-01',
    pnr: expect.stringMatching(/^AUTRE-[\dA-Z]{8}$/),
    contextType: 'other',
    isPublic: false,
    eventType: 'Restaurant',
  });
  const place = { name: 'Lyon', lat: 45.76, lon: 4.83 };
  const named = ticketOf({ ...event, reference: 'Salle B', isPublic: true, place, seat: '14C' });
  expect(named).toMatchObject({ flightNumber: 'RESTAURANT - SALLE B #K3ZQ', isPublic: true, locationLabel: 'Lyon' });
  expect(named).not.toHaveProperty('seat');
  expect(named.pnr).not.toBe(bare.pnr);
});

test.each<[string, TicketForm, Partial<TicketForm>]>([
  ['errorEventTypeRequired', event, { eventType: ' ', date: '' }],
  ['errorRequired', event, { date: ' ' }],
  ['errorRequired', flight, { reference: ' ' }],
  ['errorRequired', flight, { bookingReference: ' ', date: '1' }],
  ['errorInvalidDate', flight, { date: '01/09/26' }],
  ['errorInvalidEndDate', flight, { endDate: '01/13/2027' }],
  ['errorEndDateBeforeStart', flight, { endDate: '30/01/2027' }],
])('%s', (problem, form, fault) => {
  expect(readTicket({ ...form, ...fault }, 'K3ZQ')).toEqual({ problem });
});

test('a kind that is written out is no suggestion any more, longer ones still are', () => {
  const types = ['Reunion', 'Reunion de famille', 'Mariage'].map((label) => ({ key: 'other' as const, frLabel: '', label }));
  const suggested = (typed: string) => suggestEventTypes(types, typed).map(({ label }) => label);
  expect(suggested(' REUNION ')).toEqual(['Reunion de famille']);
  expect(suggested('')).toHaveLength(3);
  expect(suggestEventTypes(Array.from({ length: 18 }, () => types[0]!), '')).toHaveLength(8);
});
