const RIGHT_TO_LEFT = /[\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFC]/;

/** Which way a text runs: its first letter says so. */
export const runsRightToLeft = (text: string): boolean => RIGHT_TO_LEFT.test(/\p{L}/u.exec(text)?.[0] ?? '');

export const NAME_SET_APART = '\u2068';

/** A name inside a sentence that may run the other way; without this its "@" would jump to the wrong side. */
export const isolated = (name: string): string => name && `${NAME_SET_APART}${name}\u2069`;

/** From one time to another, which reads from left to right in every language. */
export const timeSpan = (from: string, to: string): string => `\u2066${from} → ${to}\u2069`;
