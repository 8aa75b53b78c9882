import { type DeclarationForm, formOf, lacksConfirmation, requestOf, withoutBlanks } from './declarationForm';
import { mailLink } from './mailLink';

const stored = formOf({
  declared_deficiencies: ['iron', 'cobalt'],
  deficiency_doctor_name: 'Dr Roy',
  doctor_notes: 'Peu de sel',
  deficiency_declaration_accepted_at: '2026-03-01T10:00:00Z',
});

const sentWith = (edited: Partial<DeclarationForm>) =>
  JSON.parse(JSON.stringify(requestOf(stored, { ...stored, ...withoutBlanks(edited) })));

test.each<[string, Partial<DeclarationForm>, object]>([
  ['nothing changed', {}, {}],
  ['an emptied note', { notes: ' ' }, { doctor_notes: '' }],
  ['a tick taken away', { ticked: ['cobalt'] }, { deficiencies: ['cobalt'] }],
])('%s', (_, edited, expected) => {
  expect(sentWith(edited)).toEqual({
    deficiencies: ['iron', 'cobalt'],
    doctor_name: 'Dr Roy',
    doctor_notes: 'Peu de sel',
    cgv_accepted: true,
    ...expected,
  });
});

test('an empty list needs no confirmation and sends none', () => {
  const edited = { ticked: [], isConfirmed: false };
  expect(lacksConfirmation({ ...stored, ...edited })).toBe(false);
  expect(sentWith(edited)).not.toHaveProperty('cgv_accepted');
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
