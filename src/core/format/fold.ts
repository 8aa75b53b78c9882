/** Without accents, case and surrounding blanks: how a name is compared with what somebody types. */
export const fold = (text: string): string =>
  text
    .trim()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();
