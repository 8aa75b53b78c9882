import type { CrmContact } from './records';

type Named = Partial<Pick<CrmContact, 'display_name' | 'first_name' | 'last_name' | 'company'>>;

export const personName = ({ first_name, last_name }: Named): string => [first_name, last_name].filter(Boolean).join(' ');

/** Empty when nothing is known but an address or a number. */
export const contactName = (contact: Named): string => contact.display_name || personName(contact) || contact.company || '';

export function contactInitials({ display_name, first_name, company }: Named): string {
  const words = (display_name || first_name || company || '').trim().split(/\s+/);
  const ends = words.length > 1 ? [words[0]!, words.at(-1)!] : [words[0] || '?'];
  return ends.map((word) => Array.from(word)[0]).join('').toUpperCase();
}
