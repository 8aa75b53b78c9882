import type { EmailSequence } from './records';
import { sequenceDetail, stepTiming, stepTitle, triggerName } from './sequences';

test('sequences tell their trigger and steps, also a trigger of tomorrow', () => {
  const sequence = (fields: Partial<EmailSequence>) => sequenceDetail(fields as EmailSequence);
  expect(sequence({ trigger: 'lead_created', step_count: 1 })).toBe('Nouveau lead — 1 étape');
  expect(sequence({ trigger: 'birthday' })).toBe('birthday — 0 étapes');
  expect(triggerName('lead_created')).toBe('Nouveau lead CRM');
  const step = { subject: '', delay_days: 2, body_text: '' };
  expect([stepTitle(step, 1), stepTiming(step, 0), stepTiming(step, 1)]).toEqual(['E-mail 2', 'Envoi immédiat', 'J+2']);
});
