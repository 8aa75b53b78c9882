import common from './common.json';

/**
 * Holds what the service answers against the types that its requests declare; `scripts/answerShapes.mjs` writes those
 * down. A list is a list then, a number a number, and what is missing is missing in the way its type allows. A record
 * without an id that it needs is no record, and leaves its list. While the app is developed, a warning names what was
 * refused or left out.
 */

type Fields = Record<string, string>;
/** Undefined where nothing can be made of a value. */
type Read = (value: unknown) => unknown;

interface Shapes {
  records: Record<string, Fields>;
  answers: Record<string, Fields>;
}

const records: Shapes['records'] = {};
/** What the answer at hand lacks, as "Record.field". */
const lacking = new Set<string>();
/** Sorted, so that a word in its place comes before "~", which stands for any; "#" stands for a number. */
const answers: { key: string; parts: string[]; read: Read }[] = [];

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const textIn = (value: unknown) => (typeof value === 'number' ? String(value) : typeof value === 'string' ? value : undefined);

function numberIn(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined;
}

const plain: Record<string, Read> = {
  '': (value) => value,
  text: textIn,
  number: numberIn,
  count: numberIn,
  // Shown as it came: "12.50" is a price, 12.5 none.
  amount: (value) => (numberIn(value) === undefined ? undefined : value),
  id: (value) => (textIn(value) ? value : undefined),
};

/** What stands for a value that its type needs; for an amount nothing does, and a record without its id is none. */
const blanks: Record<string, () => unknown> = { '[]': () => [], '{}': () => ({}), text: () => '', count: () => 0 };

const listOf =
  (read: Read): Read =>
  (value) =>
    Array.isArray(value) ? value.map(read).filter((entry) => entry !== undefined && entry !== null) : undefined;

const namedOf =
  (read: Read): Read =>
  (value) =>
    isRecord(value) ? Object.fromEntries(Object.entries(value).map(([name, entry]) => [name, read(entry)])) : undefined;

const PARTS = /^(\[\]|\{\})?(.*?)(\?)?(~)?(!)?$/;

const ANYTHING = /^[?~]*$/;

function fieldOf([name, expected]: [string, string]) {
  if (ANYTHING.test(expected)) return { name, isNeeded: false, read: plain['']! };
  const [, many, entry = '', mayMiss, mayBeNull, isMarked] = PARTS.exec(expected) ?? [];
  const one = plain[entry] ?? recordReader(entry);
  const blank = isMarked ? undefined : blanks[many ?? entry];
  const read = many === '[]' ? listOf(one) : many ? namedOf(one) : one;
  return {
    name,
    isNeeded: Boolean(isMarked) || (!mayMiss && !mayBeNull && !blank && entry !== 'number' && entry !== 'amount'),
    read: (value: unknown): unknown => {
      const found = value === undefined || value === null ? undefined : read(value);
      if (found !== undefined) return found;
      if (mayMiss && (value === undefined || !mayBeNull)) return undefined;
      return mayBeNull ? null : blank?.();
    },
  };
}

/** Changes the record itself: nobody else has seen it yet, and most need no change. */
function readerOf(called: string, shape: Fields): Read {
  let fields: ReturnType<typeof fieldOf>[] | undefined;
  return (record) => {
    if (!isRecord(record)) {
      lacking.add(called);
      return undefined;
    }
    fields ??= Object.entries(shape).map(fieldOf);
    for (const { name, isNeeded, read } of fields) {
      const before = record[name];
      const value = read(before);
      if (isNeeded && (value === undefined || value === '')) {
        lacking.add(`${called}.${name}`);
        return undefined;
      }
      // Left in place, an undefined field would wipe the known one where the record is merged.
      if (value === undefined) delete record[name];
      else if (value !== before) record[name] = value;
    }
    return record;
  };
}

const isEmpty = (record: object) => Object.keys(record).length === 0;
const holdsRecords = (value: unknown) => (Array.isArray(value) ? value.length > 0 : isRecord(value));

/** What came without anything that was asked for, or with nothing that can be used, doesn't say that there is nothing. */
function answerReaderOf(shape: Fields): Read {
  const names = Object.keys(shape);
  const mayBeEmpty = Object.values(shape).every((expected) => /[?~]$/.test(expected));
  const read = readerOf('answer', shape);
  const hasRecords = (answer: Record<string, unknown>) => names.some((name) => holdsRecords(answer[name]));
  return (answer) => {
    if (!isRecord(answer)) return undefined;
    if (!mayBeEmpty && !isEmpty(answer) && !names.some((name) => name in answer)) {
      lacking.add(names.join(', '));
      return undefined;
    }
    const hadRecords = hasRecords(answer);
    return read(answer) && (hasRecords(answer) || !hadRecords) ? answer : undefined;
  };
}

const readers = new Map<string, Read>();

function recordReader(name: string): Read {
  const reader = readers.get(name) ?? readerOf(name, records[name]!);
  readers.set(name, reader);
  return reader;
}

/** An area of the app makes its answers known when it is opened. */
export function expectAnswers(shapes: object): void {
  const known = shapes as Shapes;
  Object.assign(records, known.records);
  for (const [key, shape] of Object.entries(known.answers)) {
    answers.push({ key, parts: key.split('/'), read: answerReaderOf(shape) });
  }
  answers.sort((one, other) => (one.key < other.key ? -1 : 1));
}

expectAnswers(common);

const stands = (part: string, given: string | undefined) =>
  part === '~' || part === given || (part === '#' && /^\d+$/.test(given ?? ''));

function answerReader(method: string, path: string): Read | undefined {
  const parts = `${method} ${path.replace(/\?.*/, '')}`.split('/');
  return answers.find(
    (one) => one.parts.length === parts.length && one.parts.every((part, index) => stands(part, parts[index])),
  )?.read;
}

/** The answer as its request declares it, or undefined when it can't be used. */
export function fitAnswer(method: string, path: string, answer: unknown): unknown {
  const read = isRecord(answer) ? answerReader(method, path) : undefined;
  lacking.clear();
  const fitting = read ? read(answer) : answer;
  if (process.env.NODE_ENV === 'development' && (fitting === undefined || lacking.size > 0)) {
    const outcome = fitting === undefined ? 'The answer can\'t be used' : 'Some of the answer is left out';
    console.warn(`${method} ${path}: ${outcome}. Missing or of another kind: ${[...lacking].join(', ') || 'JSON'}`);
  }
  // What was written stays written, whatever the answer lacks.
  return method === 'GET' ? fitting : answer;
}
