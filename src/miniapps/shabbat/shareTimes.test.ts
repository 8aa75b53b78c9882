import { buildShareText, placeTime } from './shareTimes';

const t = (key: string) => key.split('.').at(-1)!;
const candles = '2026-11-27T14:16:00Z';

test('times are those of the place, wherever the phone is', () => {
  expect(placeTime(candles, 'Asia/Jerusalem')).toMatch(/0?4:16|16:16/);
  expect(placeTime(candles, 'America/New_York')).toMatch(/0?9:16/);
});

test.each([
  ['all of it', { havdalah: '2026-11-28T15:15:00Z', parasha: 'Noach', parashaHebrew: 'נח' }, 'Haifa', ['🕯️', '✨', '📖 parasha : נח (Noach)', '📍 Haifa']],
  ['the Latin name alone', { parasha: 'Noach' }, null, ['🕯️', '📖 parasha : (Noach)']],
  ['the candles only', { havdalah: null }, '', ['🕯️']],
])('%s is shared', (_, more, place, lines) => {
  const text = buildShareText({ candleLighting: candles, tzid: 'Asia/Jerusalem', ...more }, place, t, 'fr');
  expect(text.split('\n').map((line, index) => line.startsWith(lines[index]!))).toEqual(lines.map(() => true));
});

test('only French sets a blank before the colon', () => {
  const upcoming = { candleLighting: candles, tzid: 'Asia/Jerusalem', parasha: 'Noach' };
  expect(buildShareText(upcoming, null, t, 'en')).toContain('parasha: (Noach)');
});
