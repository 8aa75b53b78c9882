import { ApiError } from '@/core/api/ApiError';
import i18n from '@/i18n';
import type { PickedFile } from '@/platform/files/formFile.types';
import { envelopeParts, envelopeProblem, newEnvelope, pageNumbers, titledAfter } from './envelopeForm';
import { signSendErrorText } from './signSendErrorText';

const pdf: PickedFile = { uri: 'data:application/pdf,%25PDF-', name: 'Contrat.PDF', mimeType: 'application/pdf' };

test.each([
  ['1, 2, 3', [1, 2, 3]],
  ['4,,0,x,2a,-1,4', [4, 2, -1, 4]],
  ['', []],
  ['١، ٢', [1, 2]],
])('initials on the pages "%s"', (typed, pages) => expect(pageNumbers(typed)).toEqual(pages));

test('a file names the envelope that has no title yet', () => {
  const named = titledAfter(newEnvelope('Ana'), pdf, true);
  expect(named.title).toBe('Contrat');
  const other = { ...pdf, name: 'Autre.pdf' };
  expect(titledAfter(named, other, false).title).toBe('Contrat');
  // The app has ended in between, and the first file is gone.
  expect(titledAfter(named, other, true).title).toBe('Autre');
  expect(titledAfter({ ...named, title: 'Bail' }, other, true).title).toBe('Bail');
});

test('what is missing is told one thing at a time', () => {
  let form = newEnvelope('  ');
  expect(envelopeProblem(form, null)).toBe('sign.errorNoFile');
  form = { ...form, title: ' ' };
  expect(envelopeProblem(form, pdf)).toBe('sign.errorNoTitle');
  form = { ...form, title: 'Contrat', senderEmail: 'ana@exemple.example' };
  expect(envelopeProblem(form, pdf)).toBe('sign.errorNoSender');
  form = { ...form, senderName: 'Ana' };
  expect(envelopeProblem(form, pdf)).toBe('sign.errorRecipientName');
  expect(envelopeProblem({ ...form, recipients: [{ name: 'Noa', email: '', phone: '' }] }, pdf)).toBeNull();
});

test('an envelope is sent as ten parts in a fixed order, hidden pages included', async () => {
  const form = { ...titledAfter(newEnvelope(' Ana '), pdf, true), initialsPages: '2', signaturePage: ' 3', senderEmail: 'a@b.example ' };
  const sent = await envelopeParts({ ...form, recipients: [{ phone: '', name: ' Noa', email: '' }] }, pdf);
  const parts = [...sent.entries()];
  expect(parts[0]).toMatchObject(['file', { name: 'Contrat.PDF', type: 'application/pdf' }]);
  expect(parts.slice(1)).toEqual([
    ['title', 'Contrat'],
    ['sender_name', 'Ana'],
    ['sender_email', 'a@b.example'],
    ['has_initials', 'false'],
    ['initials_pages', '[2]'],
    ['signature_page', ' 3'],
    ['signing_order', 'parallel'],
    ['channel', 'orvane'],
    ['recipients', '[{"name":" Noa","email":"","phone":""}]'],
  ]);
});

const refusal = (status: number, data: object) => new ApiError('raw', status, false, null, data);

test.each([
  [refusal(422, { code: 'sign_not_delivered', refunded: '2' }), ['signNotDelivered', 'signRefunded']],
  [refusal(429, { code: 'sign_not_delivered', refunded: 0 }), ['signNotDelivered']],
  [refusal(429, {}), ['quota']],
  [refusal(409, { error: 'Déjà parti' }), 'Déjà parti'],
  [refusal(500, { error: 'pg: deadlock' }), 'fallback'],
  [refusal(0, {}), 'fallback'],
  [new TypeError('Network request failed'), 'fallback'],
])('a failed sending %#', (failure, expected) => {
  const text = typeof expected === 'string' ? expected : expected.map((key) => i18n.tAny(`apiErrors.${key}`)).join(' ');
  expect(signSendErrorText(failure, 'fallback')).toBe(text);
});
