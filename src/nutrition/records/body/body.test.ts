import { sessionTitle, sortSessions } from './bodySessions';
import { levelOf, type LevelKind } from './levels';

test.each<[LevelKind, string | undefined, number, string]>([
  ['fat', 'Élevée', 76, '#f97316'],
  ['fat', '  modéré ', 55, '#f59e0b'],
  ['fat', 'moyen', 50, '#6b7280'],
  ['fat', 'faible', 20, '#84cc16'],
  ['muscle', 'Faible', 25, '#f97316'],
  ['muscle', 'insuffisant', 20, '#f97316'],
  ['muscle', 'moyen', 46, '#f59e0b'],
  ['muscle', 'bien  développé', 46, '#6b7280'],
  ['muscle', undefined, 46, '#6b7280'],
])('%s, %s', (kind, word, share, color) => {
  expect(levelOf(word, kind)).toEqual({ share, color });
});

const now = new Date('2026-03-12T12:00:00');
const session = (id: number, taken_at: string, analysis_status: string) => ({ id, taken_at, analysis_status });

test('new photos are due a week after the latest analysis, and never while one is missing', () => {
  const days = (...sessions: ReturnType<typeof session>[]) => sortSessions(sessions).toRemindOf(now);
  expect(days(session(1, '2026-03-05', 'done'))).toBe(7);
  expect(days(session(1, '2026-03-06', 'done'))).toBeNull();
  expect(days(session(3, '2026-03-11', 'failed'), session(2, '2026-03-01', 'done'), session(1, '2026-03-11', 'done'))).toBe(11);
  expect(days(session(2, '2026-03-11', 'waiting_side'), session(1, '2026-02-01', 'done'))).toBeNull();
  expect(days()).toBeNull();
});

test('finished sessions are numbered from the oldest', () => {
  const { listed } = sortSessions([
    session(4, '', 'pending'),
    session(3, '', 'waiting_side'),
    session(2, '', 'done'),
    session(1, '', 'done'),
  ]);
  expect(listed.map((_, index) => sessionTitle(index, listed.length))).toEqual([
    '📸 Dernière session',
    '📸 Session #2',
    '📸 Session #1',
  ]);
});
