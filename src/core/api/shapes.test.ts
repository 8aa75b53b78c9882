/*
 * Pins down how answers are read: which gaps are filled, which cost a row, and which make the
 * whole answer undefined. Most tests go through read, which calls fitAnswer with one fixed
 * question; data from outside an answer goes through readerOf instead. Reading an answer changes
 * it in place, so every case has its own literals.
 */
import { DmRoomSummary } from './records/people';
import {
  amount,
  count,
  either,
  fitAnswer,
  flag,
  given,
  id,
  list,
  maybe,
  needed,
  number,
  optional,
  orNull,
  partial,
  readerOf,
  record,
  text,
  type RecordOf,
} from './shapes';

/**
 * Shows three ways to lack a field: without an id there is no record, a missing title becomes ''
 * and a missing price null.
 */
const Paper = record({ id, title: text, price: orNull(amount) });
const papers = record({ papers: list(Paper) });
const read = (answer: unknown, expected: RecordOf<unknown>) => fitAnswer(answer, expected, 'GET /papers');

// Each row holds a name, a shape, an answer and the expected result, where undefined means
// unusable. { papers: null } had no rows to lose and gives [], but [{ title: 'Or' }] had one
// before reading and none after, so the answer is refused. A bare null is no record and is handed
// back untouched.
test.each<[string, RecordOf<unknown>, unknown, unknown]>([
  ['a list that is null is empty', papers, { papers: null }, { papers: [] }],
  ['so is one that is absent beside others', record({ papers: list(Paper), total: count }), { total: 1 }, { papers: [], total: 1 }],
  ['an empty answer has empty lists', papers, {}, { papers: [] }],
  ['but no record', record({ paper: Paper }), {}, undefined],
  ['what holds nothing that was asked for is no answer', papers, { error: 'maintenance' }, undefined],
  ['an optional list may be missing', record({ papers: optional(list(Paper)) }), { papers: null }, {}],
  ['a null with a meaning stays', record({ paper: orNull(Paper) }), { paper: null }, { paper: null }],
  ['a record that never came is no answer', record({ paper: Paper }), { paper: null }, undefined],
  ['rows without an id are no empty list', papers, { papers: [{ title: 'Or' }] }, undefined],
  ['one row without an id costs only itself', papers, { papers: [{}, null, { id: 4 }] }, { papers: [{ id: 4, title: '', price: null }] }],
  ['a record is there without its history', record({ paper: Paper, history: optional(list(Paper)) }), { paper: { id: 4 }, history: [{}] }, { paper: { id: 4, title: '', price: null }, history: [] }],
  ['a field of any kind is an answer', record({ state: given<object>() }), { state: null }, { state: null }],
  ['a number is a text where one is asked for', record({ name: text }), { name: 7 }, { name: '7' }],
  ['a price keeps its digits', record({ price: amount }), { price: '12.50' }, { price: '12.50' }],
  ['a number may come as text, but not as words', record({ lat: number, lon: orNull(number) }), { lat: '4.5', lon: 'east' }, { lat: 4.5, lon: null }],
  ['without what it needs a record leaves its list', record({ places: list(record({ lat: needed(number) })) }), { places: [{ lat: 1 }, { lat: 'x' }] }, { places: [{ lat: 1 }] }],
  ['of several records only what all have is certain', either(record({ type: text, room: Paper }), record({ type: text })), { type: 'private' }, { type: 'private' }],
  ['what answers with nothing says so', papers, null, null],
])('%s', (_, expected, answer, fitting) => expect(read(answer, expected)).toEqual(fitting));

// The input is frozen because readerOf must copy: a write to it would throw in strict code.
test('outside an answer nothing passes for what it is not, and what is read stays as it came', () => {
  const readPaper = readerOf(record({ ...Paper.fields, isNew: flag, pages: optional(list(number)) }));
  const sent = Object.freeze({ id: 4, title: 7, price: '', isNew: 'yes', pages: [1, '2', null], draft: true });
  // Numeric text is not converted here, so '2' leaves pages, and draft goes because the shape
  // doesn't name it. The id '4' would pass in an answer, but here it costs the record.
  expect(readPaper(sent)).toEqual({ id: 4, title: '', price: null, isNew: false, pages: [1] });
  expect(readPaper({ ...sent, id: '4' })).toBeUndefined();
});

/**
 * Only user_id is needed. The maybe around qualification clears the need that record sets, so a
 * coach without one stays in the list.
 */
const Coach = record({
  user_id: id,
  average_rating: maybe(amount),
  monthly_price_eur: maybe(amount),
  languages: optional(list(text)),
  qualification: maybe(record({ category: text })),
});

test('an incomplete record costs at most its own row', () => {
  const { coaches } = read(
    {
      coaches: [
        null,
        { display_name: 'sans numéro' },
        { user_id: 7, average_rating: '4.8', monthly_price_eur: 'gratuit', languages: null, qualification: { category: null } },
      ],
    },
    record({ coaches: list(Coach) }),
  ) as { coaches: unknown[] };
  // The first two entries go for want of a user_id. '4.8' is numeric and keeps its text, 'gratuit'
  // is not and becomes null, and toEqual treats the undefined languages as absent.
  expect(coaches).toEqual([
    { user_id: 7, average_rating: '4.8', monthly_price_eur: null, languages: undefined, qualification: { category: '' } },
  ]);
});

test('a count that is missing is zero, an amount or an id is never made up', () => {
  // A conversation stays when the other has gone.
  const rooms = { rooms: [{ id: 1, other_user_id: null }, { id: null, other_user_id: 2 }] };
  // toMatchObject ignores extra fields but compares array lengths, so this also proves that the
  // room with a null id is gone.
  expect(read(rooms, record({ rooms: list(DmRoomSummary) }))).toMatchObject({
    rooms: [{ id: 1, other_user_id: null, unread_count: 0, other_display_name: null }],
  });
  const lines = { lines: [{ id: 1, quantity: null }] };
  expect(read(lines, record({ lines: list(record({ id, quantity: number })) }))).toEqual({ lines: [{ id: 1 }] });
});

test('a copy that is merged into a record brings nothing of what it lacks', () => {
  const held = { id: 1, name: '@lea', phone: '06' };
  // The id is added after partial, which would otherwise make it optional as well.
  const copy = record({ ...partial(record({ name: text, phone: maybe(text) })).fields, id });
  const { user } = read({ user: { id: 1, name: null, phone: null } }, record({ user: copy })) as { user: object };
  expect({ ...held, ...user }).toEqual({ id: 1, name: '@lea', phone: null });
});

// fitAnswer looks at NODE_ENV on each call, so swapping the environment inside the test is enough
// to turn warnings on.
test('while the app is developed, a warning says which field an answer lacks', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  const { env } = process;
  process.env = { ...env, NODE_ENV: 'development' };
  try {
    // An empty list is a complete answer and must stay silent.
    read({ papers: [] }, papers);
    expect(warn).not.toHaveBeenCalled();
    read({ paper: { title: 'Or' } }, record({ paper: Paper }));
    read({ error: 'maintenance' }, papers);
    // Comparing all calls also fixes their number: one warning per bad answer, the first naming
    // the field by its path.
    expect(warn.mock.calls).toEqual([
      [expect.stringMatching(/^GET \/papers: .*paper\.id/)],
      [expect.stringMatching(/^GET \/papers: .*papers/)],
    ]);
  } finally {
    // Restoring in finally keeps a failed expectation from leaving later tests in development mode
    // with a silenced console.
    process.env = env;
    warn.mockRestore();
  }
});
