/*
 * Checks the field readers with one table: each row gives a reader, its input and the value or
 * refusal expected. The inputs are plain objects as well as query strings, since the same readers
 * handle both. A thrown refusal is turned into text, so a single comparison covers both outcomes.
 */
import { choiceField, dayField, flagField, idField, instantField, listField, numberField, optional, trimmedField, type Fields } from './fields';
import type { Refusal } from './service';

const REFUSED = 'refused with 400';

/**
 * The status is part of the text, so an error with another status, or with none, does not pass for
 * a 400.
 */
function outcome(read: () => unknown): unknown {
  try {
    return read();
  } catch (failure) {
    return `refused with ${(failure as Refusal).status}`;
  }
}

/**
 * Values in a query are text, so the readers must turn '-2' into a number and 'false' into a flag.
 */
const text = (query: string): Fields => new URLSearchParams(query);
// The field is called 'at' in every row, because the test body asks for that name. 2024 is a leap
// year and 2026 is not, which decides the two rows about 29 February. Instants come back in UTC:
// 10:00 at +02:00 reads as 08:00.
test.each<[string, (fields: Fields, name: string) => unknown, Fields, unknown]>([
  ['a number', numberField, { at: 1.5 }, 1.5],
  ['a number in a query', numberField, text('at=-2'), -2],
  ['a text for a number', numberField, { at: 'two' }, REFUSED],
  ['no number', numberField, { at: Number.NaN }, REFUSED],
  ['a blank for a number', numberField, { at: ' ' }, REFUSED],
  ['a number beyond its limit', (fields, name) => numberField(fields, name, 0, 5), { at: 6 }, REFUSED],
  ['half an id', idField, { at: 1.5 }, REFUSED],
  ['a day', dayField, { at: '2024-02-29' }, '2024-02-29'],
  ['a day that no calendar knows', dayField, { at: '2026-02-29' }, REFUSED],
  ['an instant', instantField, { at: '2026-03-01T10:00:00+02:00' }, '2026-03-01T08:00:00.000Z'],
  ['a flag in a query', flagField, text('at=false'), false],
  ['a number for a flag', flagField, { at: 1 }, REFUSED],
  ['a choice', (fields, name) => choiceField(fields, name, ['a', 'b']), { at: 'b' }, 'b'],
  ['another choice', (fields, name) => choiceField(fields, name, ['a', 'b']), { at: 'toString' }, REFUSED],
  ['a list in a query', (fields, name) => listField(fields, name, idField), text('at=3,4'), [3, 4]],
  ['a list with a wrong entry', (fields, name) => listField(fields, name, idField), { at: [3, null] }, REFUSED],
  ['nothing, where nothing is allowed', (fields, name) => optional(numberField, fields, name, 0), { at: null }, null],
  ['nothing, where something is needed', trimmedField, {}, REFUSED],
])('reads %s', (_case, read, fields, expected) => {
  expect(outcome(() => read(fields, 'at'))).toEqual(expected);
});
