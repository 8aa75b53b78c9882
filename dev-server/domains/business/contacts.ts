/*
 * Lists, shows and edits the contacts of a company, drawing on the same client stores as the
 * deals. Answers go through one function that adds the number of open deals, so a changed contact
 * comes back in the same form as a listed one.
 */
import type { CrmContact } from '../../../src/business/contacts/records';
import { choiceField, sentFields, trimmedField, type Fields } from '../../fields';
import { LANGUAGES } from '../../language';
import type { Service } from '../../service';
import { contactsOf, dealsOf, nameOf } from './shared/clients';

const PATH = '/admin/mini-apps/crm/contacts';

/**
 * Wraps a field reader so that an explicit null passes through and clears the field, while other
 * values still face the reader's checks.
 */
const nullOr =
  <Value>(read: (fields: Fields, name: string) => Value) =>
  (fields: Fields, name: string): Value | null =>
    (fields as Record<string, unknown>)[name] === null ? null : read(fields, name);

export function contacts(service: Service): void {
  const stored = contactsOf(service);
  // Counted from the deals on each answer and not written to the contact, so it follows deals as
  // they open and close.
  const shown = (ownerId: number, contact: CrmContact): CrmContact => ({
    ...contact,
    open_deals_count: dealsOf(service)
      .of(ownerId)
      .filter(({ status, contact_id }) => status === 'open' && contact_id === contact.id).length,
  });

  // The name, address and number are searched as one line of text; join turns a null into nothing,
  // and an empty search matches everybody.
  service.route('GET', PATH, 'admin', ({ userId, query }) => {
    const search = query.get('search')?.toLowerCase() ?? '';
    return {
      contacts: stored
        .of(userId)
        .filter((contact) => [nameOf(contact), contact.email, contact.phone].join(' ').toLowerCase().includes(search))
        .map((contact) => shown(userId, contact)),
    };
  });
  service.route('GET', '/admin/mini-apps/contacts/contacts/:id', 'admin', ({ userId, params }) => ({
    contact: shown(userId, stored.find(userId, params.id)),
  }));
  service.route('PATCH', `${PATH}/:id`, 'admin', ({ userId, params, body }) => {
    const contact = Object.assign(
      stored.find(userId, params.id),
      sentFields(body, {
        // Not wrapped in nullOr, unlike the fields below: a name can be changed but not cleared
        // with null.
        display_name: (fields, name) => trimmedField(fields, name, 120),
        email: nullOr((fields, name) => trimmedField(fields, name, 200)),
        phone: nullOr((fields, name) => trimmedField(fields, name, 40)),
        preferred_language: nullOr((fields, name) => choiceField(fields, name, LANGUAGES)),
      }),
    );
    return { contact: shown(userId, contact) };
  });
}
