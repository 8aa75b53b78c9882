import { isDay } from './days';
import { Refusal } from './call';

/** A parsed body or the query of an address, where every value is text. */
export type Fields = Record<string, unknown> | URLSearchParams;
type Reader<Value> = (fields: Fields, name: string) => Value;

const valueOf = (fields: Fields, name: string): unknown =>
  fields instanceof URLSearchParams ? fields.get(name) : fields[name];

/** The user reads the words, and a developer finds the field in the code. */
export const missing = (name: string) => new Refusal(400, 'Il manque une information', `missing_${name}`);
export const invalid = (name: string, words = "Une information n'est pas valable") => new Refusal(400, words, `invalid_${name}`);

function requiredValue(fields: Fields, name: string): unknown {
  const value = valueOf(fields, name);
  if (value === undefined || value === null || value === '') throw missing(name);
  return value;
}

/** The text as it was typed, spaces included: for passwords. */
export function textField(fields: Fields, name: string): string {
  const value = valueOf(fields, name);
  if (typeof value !== 'string' || !value.trim()) throw missing(name);
  return value;
}

export function trimmedField(fields: Fields, name: string, maxLength = 5000): string {
  const text = textField(fields, name).trim();
  if (text.length > maxLength) throw invalid(name, `Ce texte est trop long : ${maxLength} caractères au plus`);
  return text;
}

/** Queries and forms hold their numbers as text, and so may a body. */
export function numberField(fields: Fields, name: string, least = -Infinity, most = Infinity): number {
  const value = requiredValue(fields, name);
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  if (typeof number !== 'number' || !Number.isFinite(number) || number < least || number > most) {
    throw invalid(name, "Ce nombre n'est pas possible");
  }
  return number;
}

/** The id of a record. */
export function idField(fields: Fields, name: string): number {
  const id = numberField(fields, name, 1);
  if (!Number.isInteger(id)) throw invalid(name);
  return id;
}

/** A calendar day, "YYYY-MM-DD". */
export function dayField(fields: Fields, name: string): string {
  const value = requiredValue(fields, name);
  if (!isDay(value)) throw invalid(name, "Cette date n'existe pas");
  return value;
}

/** An instant, stored as the service writes it. */
export function instantField(fields: Fields, name: string): string {
  const value = requiredValue(fields, name);
  const instant = typeof value === 'string' ? Date.parse(value) : Number.NaN;
  if (Number.isNaN(instant)) throw invalid(name, "Cette date n'existe pas");
  return new Date(instant).toISOString();
}

export function flagField(fields: Fields, name: string): boolean {
  const value = requiredValue(fields, name);
  if (value === true || value === 'true') return true;
  if (value === false || value === 'false') return false;
  throw invalid(name);
}

export function choiceField<Choice extends string>(fields: Fields, name: string, choices: readonly Choice[]): Choice {
  const value = requiredValue(fields, name);
  if (!choices.includes(value as Choice)) throw invalid(name);
  return value as Choice;
}

/** Each entry is read as if it were a field of that name; a query separates them with commas. */
export function listField<Value>(fields: Fields, name: string, read: Reader<Value>): Value[] {
  const value = valueOf(fields, name);
  const entries = fields instanceof URLSearchParams && typeof value === 'string' ? value.split(',') : value;
  if (!Array.isArray(entries)) throw value === undefined || value === null ? missing(name) : invalid(name);
  return entries.map((entry) => read({ [name]: entry }, name));
}

/** Null where nothing was sent: `optional(numberField, body, 'amount', 0)`. */
export function optional<Value, Limits extends unknown[]>(
  read: (fields: Fields, name: string, ...limits: Limits) => Value,
  fields: Fields,
  name: string,
  ...limits: Limits
): Value | null {
  const value = valueOf(fields, name);
  return value === undefined || value === null || value === '' ? null : read(fields, name, ...limits);
}

/** Of the fields that may be changed, those that were sent. */
export function sentFields<Changes extends Record<string, unknown>>(
  fields: Record<string, unknown>,
  readers: { [Name in keyof Changes]: Reader<Changes[Name]> },
): Partial<Changes> {
  const sent = Object.keys(readers).filter((name) => fields[name] !== undefined);
  return Object.fromEntries(sent.map((name) => [name, readers[name]!(fields, name)])) as Partial<Changes>;
}
