import { toggled } from '@/core/ui/fields/toggled';
import { changesOf, emptyForm, formOf, lacksConfirmation, typedOver } from './declarationForm';
import { mailLink } from './mailLink';

const stored = formOf({
  declared_deficiencies: ['iron', 'cobalt'],
  deficiency_doctor_name: 'Dr Roy',
  doctor_notes: 'Peu de sel',
  deficiency_declaration_accepted_at: '2026-03-01T10:00:00Z',
});

test('what was typed before the declaration arrived adds to it and wipes nothing', () => {
  const form = typedOver(stored, { ...emptyForm, ticked: ['zinc', 'iron'], name: ' ', notes: 'Plus de fer' });
  expect(changesOf(form)).toEqual({
    deficiencies: ['iron', 'cobalt', 'zinc'],
    doctor_name: 'Dr Roy',
    doctor_notes: 'Plus de fer',
    cgv_accepted: true,
  });
});

test('an empty list needs no confirmation and sends none', () => {
  const form = { ...stored, ticked: toggled(toggled(stored.ticked, 'iron'), 'cobalt'), isConfirmed: false };
  expect(lacksConfirmation(form)).toBe(false);
  expect(JSON.parse(JSON.stringify(changesOf(form)))).toEqual({
    deficiencies: [],
    doctor_name: 'Dr Roy',
    doctor_notes: 'Peu de sel',
  });
  expect(lacksConfirmation({ ...form, ticked: ['zinc'] })).toBe(true);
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
