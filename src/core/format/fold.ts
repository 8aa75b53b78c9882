/** Without accents and case. */
export const foldLetters = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();

/** Without surrounding blanks as well: how a name is compared with what somebody types. */
export const fold = (text: string): string => foldLetters(text.trim());
