import type { Translate } from '@/i18n';
import { avatarColorFor, initialsFor } from './avatars';
import { contextTypeDefinition, contextTypes } from './contextTypes';
import {
  ddmmyyyyToIso,
  formatActivityTime,
  formatDateInputDDMMYYYY,
  formatMessageTimestamp,
  formatRelativeTime,
  formatTime,
  isoToDdmmyyyy,
} from './dates';
import { eventTypes } from './eventTypes';

const t: Translate = (key, values) => [key.split('.').at(-1), values?.count].join(' ').trim();

test.each([
  ['  @alice ', 7, 'A'],
  ['@@bob', 7, 'B'],
  ['🎈lea', 7, '🎈'],
  [' @ ', 42, '4'],
  [undefined, 0, '0'],
])('the initial of %j is %s', (name, fallback, initial) => expect(initialsFor(name, fallback)).toBe(initial));

test('avatar colours repeat every seven ids', () => {
  expect([0, 6, 7].map(avatarColorFor)).toEqual(['#2F80ED', '#EB579A', '#2F80ED']);
});

test.each([
  [-60, 'justNow'],
  [29, 'justNow'],
  [30, 'minutesAgo 1'],
  [59 * 60 + 29, 'minutesAgo 59'],
  [59 * 60 + 30, 'hoursAgo 1'],
  [90 * 60, 'hoursAgo 2'],
  [23 * 3600 + 29 * 60 + 30, 'daysAgo 1'],
  [36 * 3600, 'daysAgo 2'],
])('%i seconds ago reads %s', (seconds, text) => {
  const now = new Date(1_800_000_000_000);
  expect(formatRelativeTime(now.getTime() - seconds * 1000, t, now)).toBe(text);
});

test('a message shows its time today, else its day, with the year when it is another', () => {
  const now = new Date(2026, 2, 5, 0, 10);
  const lateYesterday = new Date(2026, 2, 4, 23, 59);
  expect(formatMessageTimestamp(new Date(2026, 2, 5, 0, 1), now)).toBe(formatTime(new Date(2026, 2, 5, 0, 1)));
  expect(formatMessageTimestamp(lateYesterday, now).match(/\d+/g)?.sort()).toEqual(['03', '04']);
  expect(formatMessageTimestamp(new Date(2023, 2, 5), now).match(/\d+/g)?.sort()).toEqual(['03', '05', '23']);
  expect(formatMessageTimestamp('not a date', now)).toBe('');
});

test.each([
  [-0.01, { hour: '2-digit', minute: '2-digit' }],
  [20 / 60, { hour: '2-digit', minute: '2-digit' }],
  [23, { hour: '2-digit', minute: '2-digit' }],
  [24, 'Hier'],
  [36, 'Hier'],
  [3 * 24, { weekday: 'short' }],
  [6 * 24 + 23, { weekday: 'short' }],
  [7 * 24, { day: '2-digit', month: '2-digit' }],
  [-30, { weekday: 'short' }],
] as const)('a conversation that moved %d hours ago', (hours, form) => {
  const now = new Date(2026, 2, 11, 0, 10);
  const at = now.getTime() - hours * 3_600_000;
  expect(formatActivityTime(at, now)).toBe(typeof form === 'string' ? form : new Intl.DateTimeFormat([], form).format(at));
});

test.each([
  ['en-GB', 'en', '12/08/2026'],
  ['en-US', 'en', '8/12/2026'],
  ['fr-FR', 'en', '12/08/2026'],
  ['en-GB-u-fw-mon', 'en', '12/08/2026'],
  ['fr-CA', 'fr', '2026-08-12'],
  ['fr-CA', 'fr-FR', '12/08/2026'],
  ['en-US', 'ar', '12/8/2026'],
  ['ar-AE-u-ca-islamic', 'ar', '12/8/2026'],
])('on a phone set to %s, a day in %s reads %s', (own, language, text) => {
  const options = { ...new Intl.DateTimeFormat().resolvedOptions(), locale: own };
  jest.isolateModules(() => {
    const { dayText } = jest.requireActual<typeof import('./dates')>('./dates');
    const asked = jest.spyOn(Intl.DateTimeFormat.prototype, 'resolvedOptions').mockReturnValue(options);
    expect(dayText('2026-08-12', 'plain', language)).toBe(text);
    asked.mockRestore();
  });
});

test('a thousand times share one formatter', () => {
  formatTime(0);
  const making = jest.spyOn(Intl, 'DateTimeFormat');
  for (let second = 1; second <= 1000; second += 1) formatTime(second);
  expect(making).not.toHaveBeenCalled();
  making.mockRestore();
});

test('typed digits become a date as they come', () => {
  const typed = { '1': '1', '12': '12', '12/': '12', '123': '12/3', '12/03': '12/03', '1a2b3c4d5e6f7g8h9': '12/34/5678' };
  for (const [text, masked] of Object.entries(typed)) expect(formatDateInputDDMMYYYY(text)).toBe(masked);
});

test('dates go to the service and back', () => {
  const sent = {
    '31/02/2001': '2001-02-31',
    '01/01/0000': '0000-01-01',
    '00/12/2000': null,
    '32/12/2000': null,
    '12/13/2000': null,
    '1/01/2000': null,
    ' 01/01/2000': null,
  };
  for (const [text, iso] of Object.entries(sent)) expect([text, ddmmyyyyToIso(text)]).toEqual([text, iso]);
  expect(isoToDdmmyyyy('2024-03-05T10:00:00Z')).toBe('05/03/2024');
  expect(isoToDdmmyyyy('05/03/2024')).toBe('');
});

test('rooms of an unknown kind look like flights', () => {
  expect(contextTypes(t).map(({ key }) => key)).toEqual(['flight', 'cruise', 'concert', 'sport', 'other']);
  expect(contextTypeDefinition(t, 'nutrition')).toMatchObject({ icon: '🥗', refPlaceholder: '', label: 'label' });
  for (const key of ['toString', 'future', null]) expect(contextTypeDefinition(t, key).key).toBe('flight');
  expect(Array.from(contextTypeDefinition(t, 'team_group').icon)).toHaveLength(5);
});

test('event types stand in the order of their translated labels, "other" last', () => {
  const labels: Record<string, string> = { other: 'Aaa', wedding: 'Éclair', party: 'Zoo' };
  const sorted = eventTypes((key) => labels[key.split('.')[1]!] ?? 'Mm').map(({ key }) => key);
  expect(sorted).toHaveLength(18);
  expect([sorted[0], ...sorted.slice(-2)]).toEqual(['wedding', 'party', 'other']);
});
