const SUBJECT = 'Compte-rendu nutritionnel – avis médical';

/** Half a character, which a text cut too short ends with, fits into no address. */
const encoded = (text: string) => encodeURIComponent(text.replace(/\p{Surrogate}/gu, ''));

/** An address can't add recipients, copies or a text of its own. */
const encodedAddress = (address: string) =>
  encoded(address).replace(/%40/g, '@').replace(/%2B/g, '+').replace(/\(/g, '%28').replace(/\)/g, '%29');

/** Opens the mail app with a report that the user then sends. */
export const mailLink = (address: string, report: string): string =>
  `mailto:${encodedAddress(address)}?subject=${encoded(SUBJECT)}&body=${encoded(report)}`;
