import type { CrmContact } from './records';
import { changedFields, formOf, foundContacts } from './contactForm';
import { contactInitials, contactName } from './contactNames';

const nothing = { display_name: null, first_name: null, last_name: null, company: null, email: null, phone: null };
const contact = (fields: Partial<CrmContact>): CrmContact => ({ id: 1, preferred_language: null, ...nothing, ...fields });

test.each([
  [{ display_name: '  Ana  Lucia   Reyes ', company: 'Reyes' }, '  Ana  Lucia   Reyes ', 'AR'],
  [{ display_name: 'marc' }, 'marc', 'M'],
  [{ first_name: 'Édith', last_name: 'Vasseur', company: 'Passages' }, 'Édith Vasseur', 'É'],
  [{ last_name: 'Vasseur' }, 'Vasseur', '?'],
  [{ company: 'Crèmerie du Marché' }, 'Crèmerie du Marché', 'CM'],
  [{}, '', '?'],
])('%j is called "%s"', (fields, name, initials) => {
  expect([contactName(fields), contactInitials(fields)]).toEqual([name, initials]);
});

test.each([
  ['CREME', [1]],
  ['creme ', []],
  ['cremerie ', [1]],
  ['   ', [1, 2]],
  ['—', [2]],
  ['+33', [2]],
])('searching "%s"', (query, ids) => {
  const contacts = [contact({ company: 'Crèmerie du Marché' }), contact({ id: 2, phone: '+33 6' })];
  expect(foundContacts(contacts, query).map(({ id }) => id)).toEqual(ids);
});

test.each([
  [{ email: 'ANA@reyes.example ' }, {}],
  [{ email: ' New@Reyes.example' }, { email: 'new@reyes.example' }],
  [{ name: '  ', email: '', phone: '' }, { email: null, phone: null }],
  [{ name: ' Ana R. ' }, { display_name: 'Ana R.' }],
])('typing %j sends %j', (typed, changes) => {
  const stored = contact({ display_name: 'Ana', email: 'Ana@Reyes.example', phone: '12' });
  expect(changedFields(stored, { ...formOf(stored), ...typed })).toEqual(changes);
});

test('blanks around a stored value are mended by the next save', () => {
  const stored = contact({ display_name: 'Ana ', phone: ' 12' });
  expect(changedFields(stored, formOf(stored))).toEqual({ display_name: 'Ana', phone: '12' });
});
