import type { TradingSalon } from '@/core/api/records/rooms';
import { salonPreview } from './salonRows';

test.each([
  ['enc:Bonjour', 'Bonjour'],
  ['dis enc:Bonjour', 'dis enc:Bonjour'],
  ['', 'Énergie'],
])('a last message %j previews %s', (last_message_content, text) => {
  expect(salonPreview({ last_message_content, sector: 'Énergie' } as TradingSalon)).toBe(text);
});
