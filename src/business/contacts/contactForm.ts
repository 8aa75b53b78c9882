import { foldLetters } from '@/core/format/fold';
import type { CrmContact } from './records';
import { contactName } from './contactNames';

export interface ContactForm {
  name: string;
  email: string;
  phone: string;
}

export const formOf = ({ display_name, email, phone }: CrmContact): ContactForm => ({
  name: display_name ?? '',
  email: email ?? '',
  phone: phone ?? '',
});

/** What saving would send. A name can be changed but not taken away. */
export function changedFields(contact: CrmContact, form: ContactForm): Partial<CrmContact> {
  const [name, email, phone] = [form.name.trim(), form.email.trim().toLowerCase(), form.phone.trim()];
  return {
    ...(name && name !== (contact.display_name ?? '') ? { display_name: name } : {}),
    ...(email === (contact.email ?? '').toLowerCase() ? {} : { email: email || null }),
    ...(phone === (contact.phone ?? '') ? {} : { phone: phone || null }),
  };
}

/** Accents and case make no difference; a blank between words does. */
export function foundContacts(contacts: readonly CrmContact[], query: string): readonly CrmContact[] {
  if (!query.trim()) return contacts;
  const searched = foldLetters(query);
  return contacts.filter((contact) =>
    [contactName(contact) || '—', contact.company, contact.email, contact.phone].some((text) =>
      foldLetters(text ?? '').includes(searched),
    ),
  );
}
