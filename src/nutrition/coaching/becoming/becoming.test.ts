import { toggled } from '@/core/ui/fields/toggled';
import { createHash } from 'node:crypto';
import i18n from '@/i18n';
import { settings } from '@/platform/settings';
import { isEmail } from '@/core/sign-in/recoveryRules';
import { emptyApplication, formDataOf, isComplete } from './applicationForm';
import { coachTerms } from './coachTerms';
import { sha256Hex } from './sha256Hex';

const hashOf = (bytes: string | Buffer) => createHash('sha256').update(bytes).digest('hex');

test.each(['', 'abc', 'é\r\n\n', '😀', 'a'.repeat(55), 'a'.repeat(56), 'a'.repeat(64), 'é😀x'.repeat(999)])(
  'the fingerprint of a text is that of its UTF-8 bytes: %#',
  (text) => expect(sha256Hex(text)).toBe(hashOf(text)),
);

test('half of a surrogate pair has three bytes of its own', () =>
  expect(sha256Hex('a\uD83D')).toBe(hashOf(Buffer.from([0x61, 0xed, 0xa0, 0xbd]))));

test.each(['fr', 'en', 'he'])('the terms are whole in %s', async (language) => {
  await i18n.changeLanguage(language);
  const lines = coachTerms(i18n.t, settings.company).split('\n');
  expect(lines).toHaveLength(35);
  expect(lines[31]).toMatch(/^10\. ./);
  expect(lines.filter((line) => line === '')).toHaveLength(12);
  expect(lines.join()).not.toMatch(/\{\{|nutrition\./);
});

test.each([
  [' Marie@Exemple.FR ', true],
  ['marie@exemple.fr.', true],
  ['marie dupont@exemple.fr', false],
  ['marie@@exemple.fr', false],
  ['@exemple.fr', false],
  ['marie@.fr', false],
  ['marie@exemple', false],
])('%j as an address: %s', (text, valid) => expect(isEmail(text)).toBe(valid));

test('an application holds its parts in their order, and a diploma that is no longer needed', async () => {
  const file = (name: string) => ({ uri: 'data:,x', name, mimeType: 'image/png' });
  const chosen = ['medecin', 'coach_sportif', 'medecin'].reduce<string[]>(toggled, []);
  const papers = { diploma: file('d'), electricity_bill: file('b') };
  const form = { ...emptyApplication, email: ' Marie@Exemple.FR ', qualifications: [...chosen, 'kinesitherapeute'], papers };
  expect(isComplete(form)).toBe(false);
  const whole = { ...form, papers: { ...papers, id_card: file('i') } };
  expect(isComplete(whole)).toBe(true);
  expect(isComplete({ ...whole, qualifications: ['medecin'], papers: { ...whole.papers, diploma: undefined } })).toBe(false);
  const sent = await formDataOf(whole);
  expect([...sent.keys()]).toEqual([
    'first_name',
    'last_name',
    'professional_email',
    'phone',
    'qualification_types',
    'id_card',
    'electricity_bill',
    'diploma',
  ]);
  expect(sent.get('professional_email')).toBe('marie@exemple.fr');
  expect(sent.get('qualification_types')).toBe('["coach_sportif","kinesitherapeute"]');
});
