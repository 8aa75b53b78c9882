/**
 * Single values that nobody has checked, read as what they should be; undefined where they are something else. Whole
 * records are read by their shapes.
 */

export const recordOf = (value: unknown): Record<string, unknown> | undefined =>
  typeof value === 'object' && value !== null && !Array.isArray(value) ? (value as Record<string, unknown>) : undefined;

/** Never empty. */
export const textOf = (value: unknown): string | undefined => (typeof value === 'string' && value ? value : undefined);

/** A text, whatever it was sent as. */
export const wordsOf = (value: unknown) => (typeof value === 'number' ? String(value) : textOf(value));

/** A time that can be read. */
export function momentOf(value: unknown): string | undefined {
  const text = textOf(value);
  return text && !Number.isNaN(Date.parse(text)) ? text : undefined;
}
export const LONG_AGO = new Date(0).toISOString();

export const numberOf = (value: unknown): number | undefined =>
  typeof value === 'number' && Number.isFinite(value) ? value : undefined;

/** The entries that `read` can make something of. */
export function listOf<Entry>(value: unknown, read: (entry: unknown) => Entry | undefined): Entry[] | undefined {
  return Array.isArray(value) ? value.map(read).filter((entry) => entry !== undefined) : undefined;
}
