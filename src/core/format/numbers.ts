/** What somebody typed as a number: with a comma or a point; null for an empty text or one that is no number. */
export function readNumber(text: string): number | null {
  const plain = text.trim().replace(',', '.');
  return /^[+-]?(\d+\.?\d*|\.\d+)$/.test(plain) ? Number(plain) : null;
}

/** Arabic keyboards write digits and commas of their own, which no field of ours would take for any. */
export const withPlainDigits = (typed: string): string =>
  typed.replace(/[\u0660-\u0669\u06F0-\u06F9]/g, (digit) => String(digit.charCodeAt(0) % 16)).replace(/[\u060C\u066B]/g, ',');
