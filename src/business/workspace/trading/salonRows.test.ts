import type { TradingSalon } from '@/core/api/records/rooms';
import { salonPreview, salonTime } from './salonRows';

const now = new Date(2026, 2, 11, 0, 10).getTime();
const hours = (count: number) => new Date(now - count * 3_600_000).toISOString();

test.each([
  [20 / 60, '23:50'],
  [24, 'Hier'],
  [36, 'Hier'],
  [6 * 24 + 23, 'mer.'],
  [7 * 24, '04/03'],
  [-30, 'jeu.'],
])('%d hours ago: %s', (ago, text) => expect(salonTime(hours(ago), now, 'fr-FR')).toBe(text));

test.each([
  ['enc:Bonjour', 'Bonjour'],
  ['dis enc:Bonjour', 'dis enc:Bonjour'],
  ['', 'Énergie'],
])('a last message %j previews %s', (last_message_content, text) => {
  expect(salonPreview({ last_message_content, sector: 'Énergie' } as TradingSalon)).toBe(text);
});
