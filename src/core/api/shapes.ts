import { listOf, numberOf, recordOf, textOf } from './unchecked';

/**
 * What the service's records look like, as values that also read them: a list is a list then, a number a number, and what
 * is missing is missing in the way its record allows. A record without an id that it needs is no record, and leaves its
 * list. The types follow from the values:
 *
 *     export type Note = Of<typeof Note>;
 *     export const Note = record({ id, title: text, due: orNull(text) });
 *
 *     request('/notes', {}, token, record({ notes: list(Note) }));
 */

interface Shape<Value, MayMiss extends boolean = boolean> {
  /** Undefined where nothing can be made of a value; `name` is what it is called in the record around it. */
  readonly read: (value: unknown, name: string) => Value | undefined;
  /** The same outside an answer, as `readerOf` tells. */
  readonly readExactly: (value: unknown) => Value | undefined;
  readonly mayMiss: MayMiss;
  readonly mayBeNull?: boolean;
  /** The record around it is of no use without it. */
  readonly isNeeded?: boolean;
  /** Stands for a value that is missing where it may not. */
  readonly blank?: () => unknown;
  /** Whatever comes will do. */
  readonly isGiven?: boolean;
}

type Fields = Record<string, Shape<unknown>>;
type ValueOf<S extends Shape<unknown>> = Exclude<ReturnType<S['read']>, undefined>;
type Missing<Of extends Fields> = { [Name in keyof Of]: Of[Name]['mayMiss'] extends true ? Name : never }[keyof Of];
type Flat<Type> = { [Name in keyof Type]: Type[Name] };
type Values<Of extends Fields> = Flat<
  { [Name in Exclude<keyof Of, Missing<Of>>]: ValueOf<Of[Name]> } & { [Name in Missing<Of>]?: ValueOf<Of[Name]> }
>;

/** The type of what a shape reads. */
export type Of<S extends Shape<unknown>> = ValueOf<S>;

/** What reads a record of this type. */
export interface RecordOf<Value> extends Shape<Value, false> {
  readonly fields: Fields;
}

interface RecordShape<Names extends Fields = Fields> extends RecordOf<Values<Names>> {
  /** For records that hold these, too, or some of them. */
  readonly fields: Names;
}

const isRecord = (value: unknown): value is Record<string, unknown> => recordOf(value) !== undefined;

const textIn = (value: unknown) =>
  typeof value === 'number' ? String(value) : typeof value === 'string' ? value : undefined;

function numberIn(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined;
}

const shape = <Value>(
  read: (value: unknown) => unknown,
  more: Partial<Shape<Value, false>> = {},
): Shape<Value, false> => ({
  read: read as Shape<Value>['read'],
  readExactly: read as Shape<Value>['readExactly'],
  mayMiss: false,
  ...more,
});

const known = <Value>(readExactly: (value: unknown) => Value | undefined) =>
  shape<Value>((value) => (textIn(value) ? value : undefined), { readExactly, isNeeded: true });

/** What a record is known by: nothing stands for it. */
export const id = known(numberOf);
export const textId = known(textOf);
export const anyId = known<number | string>((value) => numberOf(value) ?? textOf(value));
export const text = shape<string>(textIn, { readExactly: textOf, blank: () => '' });
export const number = shape<number>(numberIn, { readExactly: numberOf });
/** What stands for it where it is missing. */
export const otherwise = <Value>(one: Shape<Value, false>, value: Value): Shape<Value, false> => ({
  ...one,
  blank: () => value,
});
/** Zero where it is missing. */
export const count = otherwise(number, 0);
/** Shown as it came: "12.50" is a price, 12.5 none. */
export const amount = shape<number | string>((value) => (numberIn(value) === undefined ? undefined : value));

/** Whatever `read` can make something of. */
export const readBy = <Value>(read: (value: unknown) => Value | undefined) => shape<Value>(read);
/** A text as it is, which may be empty, and nothing else. */
export const anyText = readBy((value) => (typeof value === 'string' ? value : undefined));

/** One of several words; nobody checks which. */
export const word = <Words extends string>() => text as unknown as Shape<Words, false>;
/** Left as it comes, and as likely to be missing. */
export const given = <Value>(readExactly = (value: unknown) => value as Value | undefined) =>
  shape<Value>((value) => value, { readExactly, isGiven: true });
export const flag = { ...given((value) => value === true), blank: () => false };
/** The id of something else, which may be gone. */
export const otherId = given(numberOf);

/** An entry that can't be read costs only itself. */
export const list = <Value>({ read, readExactly }: Shape<Value>): Shape<Value[], false> =>
  shape(
    (value) =>
      Array.isArray(value)
        ? value.map((entry) => read(entry, 'entry')).filter((entry) => entry !== undefined && entry !== null)
        : undefined,
    { readExactly: (value) => listOf(value, readExactly), blank: () => [] },
  );

/** Values by any name. */
export const byName = <Value>({ read, readExactly }: Shape<Value>): Shape<Record<string, Value>, false> => {
  const eachBy = (readOne: typeof read) => (value: unknown) => {
    const entries = Object.entries(recordOf(value) ?? {}).map(([name, entry]) => [name, readOne(entry, name)]);
    return isRecord(value) ? (Object.fromEntries(entries) as Record<string, Value>) : undefined;
  };
  return shape(eachBy(read), { readExactly: eachBy(readExactly), blank: () => ({}) });
};

export const optional = <Value>(one: Shape<Value>): Shape<Value, true> => ({ ...one, isNeeded: false, mayMiss: true });
export const orNull = <Value>(one: Shape<Value>): Shape<Value | null, false> => ({
  ...one,
  isNeeded: false,
  mayMiss: false,
  mayBeNull: true,
});
/** Missing or null. */
export const maybe = <Value>(one: Shape<Value>): Shape<Value | null, true> => ({
  ...one,
  isNeeded: false,
  mayMiss: true,
  mayBeNull: true,
});
/** Without it the record leaves its list. */
export const needed = <Value>(one: Shape<Value, false>): Shape<Value, false> => ({
  ...one,
  isNeeded: true,
  blank: undefined,
});

/** What the record at hand lacks, for whoever develops the app. */
const lacking = new Set<string>();

/** What stands for a value that nothing could be made of. */
function standIn({ mayMiss, mayBeNull, blank }: Shape<unknown>, value: unknown): unknown {
  if (mayMiss && (value === undefined || !mayBeNull)) return undefined;
  return mayBeNull ? null : blank?.();
}

function fieldIn(field: Shape<unknown>, value: unknown, name: string): unknown {
  const found = value === undefined || value === null ? undefined : field.read(value, name);
  return found === undefined ? standIn(field, value) : found;
}

/** Reading changes the record itself: nobody else has seen it yet, and most need no change. */
export function record<Of extends Fields>(fields: Of): RecordShape<Of> {
  const names = Object.keys(fields);
  const checked = Object.entries(fields).filter(([, { isGiven }]) => !isGiven);
  function read(value: unknown, called: string): unknown {
    if (!isRecord(value)) {
      lacking.add(called);
      return undefined;
    }
    for (const [name, field] of checked) {
      const before = value[name];
      const found = fieldIn(field, before, name);
      if (field.isNeeded && (found === undefined || found === '')) {
        lacking.add(`${called}.${name}`);
        return undefined;
      }
      // Left in place, an undefined field would wipe the known one where the record is merged.
      if (found === undefined) delete value[name];
      else if (found !== before) value[name] = found;
    }
    return value;
  }
  function readExactly(value: unknown): unknown {
    if (!isRecord(value)) return undefined;
    const copy: Record<string, unknown> = {};
    for (const name of names) {
      const field = fields[name]!;
      const own = value[name];
      if (own === undefined && field.mayMiss) continue;
      const found = field.readExactly(own) ?? standIn(field, own);
      if (found !== undefined) copy[name] = found;
      else if (field.isNeeded) return undefined;
    }
    return copy;
  }
  return {
    read: read as RecordShape<Of>['read'],
    readExactly: readExactly as RecordShape<Of>['readExactly'],
    mayMiss: false,
    isNeeded: true,
    fields,
  };
}

/**
 * Reads what is no answer to a request: an event, a file of this phone, what another member's phone wrote. Nothing
 * passes for what it isn't, and an empty text is none. The value itself stays as it is, since others may read it, too;
 * what comes back is a copy with the fields of the shape and no others.
 */
export const readerOf = <Value>({ readExactly }: Shape<Value>): ((value: unknown) => Value | undefined) => readExactly;

type SomeOf<Names extends Fields> = { [Name in keyof Names]: Shape<ValueOf<Names[Name]>, true> };

/** The same record, any part of which may be missing. */
export const partial = <Names extends Fields>({ fields }: RecordShape<Names>): RecordShape<SomeOf<Names>> =>
  record(
    Object.fromEntries(
      Object.entries(fields).map(([name, field]) => [name, { ...field, isNeeded: false, mayMiss: true }]),
    ) as unknown as SomeOf<Names>,
  );

export const pick = <Names extends Fields, Name extends keyof Names>(
  { fields }: RecordShape<Names>,
  ...names: Name[]
): RecordShape<Pick<Names, Name>> =>
  record(Object.fromEntries(names.map((name) => [name, fields[name]])) as Pick<Names, Name>);

/** One of several records: nothing is certain then that not all of them have. */
export function either<Kinds extends RecordShape[]>(...kinds: Kinds): RecordOf<ValueOf<Kinds[number]>> {
  const fields = kinds.flatMap((kind) => Object.entries(kind.fields));
  const isCertain = (name: string) => kinds.every((kind) => name in kind.fields);
  const all = Object.fromEntries(fields.map(([name, field]) => [name, isCertain(name) ? field : optional(field)]));
  return record(all) as unknown as RecordOf<ValueOf<Kinds[number]>>;
}

const isEmpty = (answer: object) => Object.keys(answer).length === 0;
const holdsRecords = (value: unknown) => (Array.isArray(value) ? value.length > 0 : isRecord(value));

/** What came without anything that was asked for, or with nothing that can be used, doesn't say that there is nothing. */
function read(answer: Record<string, unknown>, { fields, read }: RecordOf<unknown>): unknown {
  const names = Object.keys(fields);
  const mayBeEmpty = Object.values(fields).every(({ mayMiss, mayBeNull }) => mayMiss || mayBeNull);
  const hasRecords = () => names.some((name) => holdsRecords(answer[name]));
  if (!mayBeEmpty && !isEmpty(answer) && !names.some((name) => name in answer)) {
    lacking.add(names.join(', '));
    return undefined;
  }
  const hadRecords = hasRecords();
  return read(answer, 'answer') && (hasRecords() || !hadRecords) ? answer : undefined;
}

/** The answer to a question as its shape says, or undefined when it can't be used. `question` names it in a warning. */
export function fitAnswer(answer: unknown, expected: RecordOf<unknown>, question: string): unknown {
  lacking.clear();
  const fitting = isRecord(answer) ? read(answer, expected) : answer;
  if (process.env.NODE_ENV === 'development' && (fitting === undefined || lacking.size > 0)) {
    const outcome = fitting === undefined ? "The answer can't be used" : 'Some of the answer is left out';
    console.warn(`${question}: ${outcome}. Missing or of another kind: ${[...lacking].join(', ') || 'JSON'}`);
  }
  return fitting;
}
