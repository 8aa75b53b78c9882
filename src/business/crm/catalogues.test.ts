import type { EmailSequence } from '@/core/api/records/sales';
import { priceLine, priceText, totalText } from './articles/articles';
import { sequenceDetail, stepTiming, stepTitle, triggerName } from './sequences/sequences';

test.each([
  [{ unit_price: '12.5', unit: 'kg' }, '₪12.50 / kg'],
  [{ unit_price: 0 }, '₪0.00'],
  [{ unit_price: null, unit: 'kg' }, '— / kg'],
  [{ unit: '' }, '—'],
])('the price of %j in the list', (article, line) => {
  expect(priceLine(article)).toBe(line);
  expect(priceText(article)).toBe(line.startsWith('—') ? null : line);
});

test('sequences tell their trigger and steps, also a trigger of tomorrow', () => {
  const sequence = (fields: Partial<EmailSequence>) => sequenceDetail(fields as EmailSequence);
  expect(sequence({ trigger: 'lead_created', step_count: 1 })).toBe('Nouveau lead — 1 étape');
  expect(sequence({ trigger: 'birthday' })).toBe('birthday — 0 étapes');
  expect(triggerName('lead_created')).toBe('Nouveau lead CRM');
  const step = { subject: '', delay_days: 2, body_text: '' };
  expect([stepTitle(step, 1), stepTiming(step, 0), stepTiming(step, 1)]).toEqual(['E-mail 2', 'Envoi immédiat', 'J+2']);
  expect([totalText(1), totalText(2)]).toEqual(['1 article', '2 articles']);
});
