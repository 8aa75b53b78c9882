import {
  changesBetween,
  emptyForm,
  formOf,
  lacksConfirmation,
  requestOf,
  withChanges,
  type DeclarationForm,
} from './declarationForm';
import { mailLink } from './mailLink';

const stored = formOf({
  declared_deficiencies: ['iron', 'cobalt'],
  deficiency_doctor_name: 'Dr Roy',
  doctor_notes: 'Peu de sel',
  deficiency_declaration_accepted_at: '2026-03-01T10:00:00Z',
});

/** What a save sends after the user has changed the form as it was shown. */
const sentAfter = (edited: Partial<DeclarationForm>, shown = stored) =>
  JSON.parse(JSON.stringify(requestOf(stored, withChanges(stored, changesBetween(shown, { ...shown, ...edited })))));

const unchanged = {
  deficiencies: ['iron', 'cobalt'],
  doctor_name: 'Dr Roy',
  doctor_notes: 'Peu de sel',
  cgv_accepted: true,
};

test.each<[string, DeclarationForm, Partial<DeclarationForm>, object]>([
  ['nothing changed', stored, {}, unchanged],
  ['an emptied note', stored, { notes: ' ' }, { doctor_notes: '' }],
  ['a tick taken away', stored, { ticked: ['cobalt'] }, { deficiencies: ['cobalt'] }],
  ['typed before the declaration was there', emptyForm, { ticked: ['zinc', 'iron'], name: ' ', notes: 'Plus de fer' },
    { deficiencies: ['iron', 'cobalt', 'zinc'], doctor_notes: 'Plus de fer' }],
])('%s', (_, shown, edited, expected) => {
  expect(sentAfter(edited, shown)).toEqual({ ...unchanged, ...expected });
});

test('an empty list needs no confirmation and sends none', () => {
  const edited = { ticked: [], isConfirmed: false };
  expect(lacksConfirmation({ ...stored, ...edited })).toBe(false);
  expect(sentAfter(edited)).not.toHaveProperty('cgv_accepted');
  expect(lacksConfirmation({ ...stored, ...edited, ticked: ['zinc'] })).toBe(true);
});

test.each([
  ["o'neil+info@cabinet-roy.fr", "o'neil+info@cabinet-roy.fr"],
  ['roy@x.fr?bcc=eve@x.fr&body=a,eve@x.fr', 'roy@x.fr%3Fbcc%3Deve@x.fr%26body%3Da%2Ceve@x.fr'],
  ['a(b)#/é@x.fr', 'a%28b%29%23%2F%C3%A9@x.fr'],
])('a mail to %s', (address, written) => {
  expect(mailLink(address, 'Fer : bas\nà suivre \uD83D')).toBe(
    `mailto:${written}?subject=Compte-rendu%20nutritionnel%20%E2%80%93%20avis%20m%C3%A9dical&body=Fer%20%3A%20bas%0A%C3%A0%20suivre%20`,
  );
});
