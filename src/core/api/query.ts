import { commaList } from './request';

type QueryValue = string | number | boolean | null | undefined;
/** Also accepts records declared as interfaces. */
type Fields<Names extends PropertyKey> = Partial<Record<Names, QueryValue>>;

function keep(fields: object, wanted: (value: QueryValue) => boolean): Record<string, QueryValue> {
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => wanted(value)));
}

/** Only the fields that say something: no null, empty text, zero or false. */
export const onlyGiven = <Given extends Fields<keyof Given>>(fields: Given) => keep(fields, Boolean);

/** Zero, false and the empty text stay. */
export const withoutNulls = <Given extends Fields<keyof Given>>(fields: Given) =>
  keep(fields, (value) => value !== null && value !== undefined);

/** Zero and false stay. */
export const withoutEmpties = <Given extends Fields<keyof Given>>(fields: Given) =>
  keep(fields, (value) => value !== null && value !== undefined && value !== '');

const formText = (text: string) =>
  encodeURIComponent(text)
    .replace(/[!'()~]/g, (sign) => `%${sign.charCodeAt(0).toString(16).toUpperCase()}`)
    .replace(/%20/g, '+');

/** A query written as an HTML form. Absent fields stay out; null becomes the text "null". */
export function formEncoded<Given extends Fields<keyof Given>>(fields: Given): string {
  return Object.entries<QueryValue>(fields)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${formText(name)}=${formText(String(value))}`)
    .join('&');
}

/** Never with an exponent, as a position beside the equator would have. */
const plainText = (value: QueryValue) => {
  const text = String(value);
  return typeof value === 'number' && text.includes('e-') ? value.toFixed(9) : text;
};

/** A query of percent-encoded values; the commas between the elements of a list stay. Absent fields stay out. */
export function percentEncoded<Given extends Record<keyof Given, QueryValue | readonly (string | number)[]>>(
  fields: Given,
): string {
  return Object.entries<QueryValue | readonly (string | number)[]>(fields)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}=${Array.isArray(value) ? commaList(value) : encodeURIComponent(plainText(value as QueryValue))}`)
    .join('&');
}

/** The path with its query, without a "?" when there is none. */
export const withQuery = (path: string, query: string): string => (query ? `${path}?${query}` : path);
