import { departuresOf } from './activeFlights';

test('each airport once, by city, and under its code where the city is missing', () => {
  const from = (departureIata: string, departureCity?: string | null) => ({
    flightNumber: 'LY1',
    departureIata,
    departureCity,
    arrivalIata: 'TLV',
  });
  const flights = [from('ORY', 'Paris'), from('ATH', 'Athens'), from('MXP', ''), from('CDG', 'Paris'), from('ATH', 'Athènes')];
  expect(departuresOf(flights)).toEqual([
    { code: 'ATH', city: 'Athènes' },
    { code: 'MXP', city: 'MXP' },
    { code: 'ORY', city: 'Paris' },
    { code: 'CDG', city: 'Paris' },
  ]);
});
