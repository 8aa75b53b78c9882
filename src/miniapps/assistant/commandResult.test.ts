import { amountText, invoiceDetail, roomDetail } from './commandResult';

test.each([
  [{ total_ttc: 0, currency: 'EUR' }, '0 EUR'],
  [{ total_ttc: 12.5, currency: null }, '12.5'],
  [{ total_ttc: null, currency: 'EUR' }, ''],
])('%j is %j', (invoice, text) => {
  expect(amountText(invoice)).toBe(text);
  const whole = { id: 1, status: '', created_at: '', issue_date: '2026-03-01', ...invoice };
  expect(invoiceDetail(whole)).toBe(text ? `2026-03-01 · ${text}` : '2026-03-01');
});

test('a room without a known creator shows its date alone', () => {
  const room = { id: 1, flight_number: 'LY386', flight_date: '2026-03-01', context_type: 'flight' };
  expect([roomDetail(room), roomDetail({ ...room, creator_name: 'Ana' })]).toEqual(['2026-03-01', '2026-03-01 · Ana']);
});
