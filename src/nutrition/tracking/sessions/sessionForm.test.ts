import { emptySession, maskedDay, sessionName, sessionOf } from './sessionForm';

test('a session sends what was filled in, with a comma or a point', () => {
  expect(sessionOf({ ...emptySession, title: '  ' })).toEqual({ goal: 'lose' });
  const filled = { ...emptySession, title: ' Été ', targetWeight: '72,5', calories: '1800', targetDate: '2027-04-01' };
  expect(sessionOf(filled)).toEqual({
    goal: 'lose',
    title: 'Été',
    target_weight_kg: 72.5,
    daily_calories: 1800,
    target_date: '2027-04-01',
  });
});

test.each([
  ['1/4/2027', '2027-04-01'],
  ['1.12.2027', '2027-12-01'],
  ['20-4-2027', '2027-04-20'],
  ['2027-04-01', '2027-04-01'],
])('%s is %s, pasted or key by key', (written, day) => {
  const typed = written.split('').reduce((field, key) => maskedDay(field + key), '');
  expect([maskedDay(written), typed]).toEqual([day, day]);
});

test('names and dates', () => {
  const session = { id: 1, start_date: '2026-06-01', status: 'active' };
  expect(['health', 'fly'].map((goal) => sessionName({ ...session, goal }))).toEqual([
    '🌿 Améliorer ma santé',
    'Session sans titre',
  ]);
  expect(['01/04/2027', '01042027', '0104-20-27', '20/12/2027'].map(maskedDay)).toEqual([
    '2027-04-01',
    '2027-04-01',
    '2027-04-01',
    '2027-12-20',
  ]);
  expect(['2027', '20270', '2027-04-0', '2027-04-011'].map(maskedDay)).toEqual([
    '2027',
    '2027-0',
    '2027-04-0',
    '2027-04-01',
  ]);
});
