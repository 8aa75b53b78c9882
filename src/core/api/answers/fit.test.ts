import './business';
import './nutrition';
import { fitAnswer } from './fit';

const get = (path: string, answer: unknown) => fitAnswer('GET', path, answer);

test.each<[string, string, unknown, unknown]>([
  ['a list that is null is empty', '/wallet', { documents: null }, { documents: [] }],
  ['so is one that is absent beside others', '/rooms/7/rail?x=1', { members: null }, { members: [], groups: [] }],
  ['an empty answer has empty lists', '/wallet', {}, { documents: [] }],
  ['but no record', '/rooms/7', {}, undefined],
  ['what holds nothing that was asked for is no answer', '/wallet', { error: 'maintenance' }, undefined],
  ['an optional list may be missing', '/tasks/mine', { tasks: null }, { tasks: undefined }],
  ['a null with a meaning stays', '/rooms/7/status', { status: null }, { status: null }],
  ['a record that never came is no answer', '/rooms/7', { room: null }, undefined],
  ['rows without an id are no empty list', '/trading-salons', { salons: [{ name: 'Or' }] }, undefined],
  ['a deal is there without its history', '/admin/mini-apps/crm/deals/4', { deal: { id: 4 }, activity: [{}] }, expect.objectContaining({ activity: [] })],
  ['a field of any kind is an answer', '/admin/mini-apps/crm/workflow/deals/4/progress', { workflow: null }, expect.objectContaining({ workflow: null })],
  ['a word where another request has a number asks for something else', '/rooms/popular', { rooms: null }, { rooms: null }],
  ['a number is a text where one is asked for', '/admin/mini-apps/crm/deals', { deals: [{ id: 4, contact_name: 7 }] }, { deals: [expect.objectContaining({ contact_name: '7' })] }],
  ['what names or describes something stays as it came', '/public/mini-apps/nutrition/tos/current', { version: 3 }, expect.objectContaining({ version: 3 })],
  ['a dose may be words', '/nutrition/supplements', { supplements: [{ key: 'zinc', name: 'Zinc', typical_dose: '500-1000' }] }, { supplements: [expect.objectContaining({ typical_dose: '500-1000' })] }],
  ['an unknown path stays as it is', '/no/such/path', { documents: null }, { documents: null }],
])('%s', (_, path, answer, fitting) => expect(get(path, answer)).toEqual(fitting));

test('an incomplete record costs at most its own row', () => {
  const { coaches } = get('/public/mini-apps/nutrition/coaches?limit=20', {
    coaches: [
      null,
      { display_name: 'sans numéro' },
      { user_id: 7, average_rating: '4.8', monthly_price_eur: 'gratuit', languages: null, qualification: { category: null } },
    ],
  }) as { coaches: unknown[] };
  expect(coaches).toEqual([
    { user_id: 7, average_rating: '4.8', monthly_price_eur: null, languages: undefined, qualification: { category: '' } },
  ]);
});

test('a count that is missing is zero, an amount or an id is never made up', () => {
  // A conversation stays when the other has gone.
  expect(get('/dm/rooms', { rooms: [{ id: 1, other_user_id: null }, { id: null, other_user_id: 2 }] })).toMatchObject({
    rooms: [{ id: 1, other_user_id: null, unread_count: 0, other_display_name: null }],
  });
  const { quote } = get('/admin/mini-apps/devis/4', { quote: { id: 4, lines: [{ id: 1, quantity: null }] } }) as any;
  expect(quote.lines[0].quantity).toBeUndefined();
});

test('a copy that is merged into a record brings nothing of what it lacks', () => {
  const held = { id: 1, display_name: '@lea', phone: '06' };
  const { user } = fitAnswer('PATCH', '/auth/me', { user: { id: 1, display_name: null, phone: null } }) as any;
  expect({ ...held, ...user }).toEqual({ id: 1, display_name: '@lea', phone: null });
});

test('while the app is developed, a warning says which field an answer lacks', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  const { env } = process;
  process.env = { ...env, NODE_ENV: 'development' };
  try {
    get('/wallet', { documents: [] });
    expect(warn).not.toHaveBeenCalled();
    get('/rooms/7', { room: { context_type: 'flight' } });
    get('/wallet', { error: 'maintenance' });
    expect(warn.mock.calls).toEqual([
      [expect.stringMatching(/^GET \/rooms\/7: .*RoomDetail\.id/)],
      [expect.stringMatching(/^GET \/wallet: .*documents/)],
    ]);
  } finally {
    process.env = env;
    warn.mockRestore();
  }
});

test('what was written stays written, whatever its answer lacks', () => {
  expect(fitAnswer('POST', '/tickets', { room: null })).toEqual({ room: null });
});
