/*
 * Checks the pure step arithmetic: one stored state and one reading go in, and the day's total,
 * the next state and a possibly closed day come out. Some tests feed the returned state into the
 * next call, as a running app would.
 */
import { applyReading, maxSteps } from './dayCount';

const BOOT = 1_000_000_000;
/**
 * Starts at 200 steps: the last counter value 300 less the day's start at 100.
 */
const open = { day: '2026-06-01', dayStartCounter: 100, accumulated: 0, lastCounter: 300, bootTimeMs: BOOT };

// The columns after the name are state, counter, boot time, day, expected total, steps of the
// closed day or null, and parts of the next state. In the outrun restart 350 is above 300, so only
// the boot time, 1e7 ms later, gives the restart away: 200 + 350 = 550.
test.each([
  ['the same day', open, 360, BOOT, open.day, 260, null, { dayStartCounter: 100, accumulated: 0 }],
  ['a restart', open, 20, BOOT + 1e7, open.day, 220, null, { dayStartCounter: 0, accumulated: 200 }],
  ['a restart that the counter has outrun', open, 350, BOOT + 1e7, open.day, 550, null, { accumulated: 200 }],
  ['the next day', open, 350, BOOT, '2026-06-02', 50, 200, { dayStartCounter: 300, accumulated: 0 }],
  [
    'a restart before the next day',
    { ...open, accumulated: 50, lastCounter: 400 },
    30,
    BOOT + 1e7,
    '2026-06-02',
    30,
    350,
    { dayStartCounter: 0, accumulated: 0 },
  ],
])('after %s the count goes on', (_, state, steps, bootTimeMs, day, total, closed, next) => {
  const result = applyReading(state, { steps, bootTimeMs }, day);
  expect(result.total).toBe(total);
  expect(result.pastDay).toEqual(closed === null ? null : { date: open.day, steps: closed });
  expect(result.state).toMatchObject({ day, lastCounter: steps, ...next });
});

test('the first reading opens the day at nothing; one that is no number changes nothing', () => {
  const reading = { steps: 500, bootTimeMs: BOOT };
  expect(applyReading(null, reading, open.day)).toMatchObject({ total: 0, state: { dayStartCounter: 500 } });
  for (const steps of [-1, Infinity, Number.NaN]) {
    expect(applyReading(open, { steps, bootTimeMs: BOOT }, open.day)).toEqual({ state: open, total: 200, pastDay: null });
  }
  expect(applyReading(open, null, '2026-06-02')).toEqual({ state: open, total: null, pastDay: null });
});

test('flying west over midnight leads back into a day that keeps its steps', () => {
  const night = applyReading(open, { steps: 320, bootTimeMs: BOOT }, '2026-06-02');
  // The second day closes with 320 - 300 = 20, and the first resumes at its 200 plus 330 - 320.
  const evening = applyReading(night.state, { steps: 330, bootTimeMs: BOOT }, '2026-06-01');
  expect(evening).toMatchObject({ total: 210, pastDay: { date: '2026-06-02', steps: 20 } });
  expect(applyReading(evening.state, { steps: 335, bootTimeMs: BOOT }, '2026-06-02').total).toBe(25);
});

test('the larger of two counts, if there is any', () => {
  expect([maxSteps(null, 5, -1), maxSteps(), maxSteps(0)]).toEqual([5, null, 0]);
});
