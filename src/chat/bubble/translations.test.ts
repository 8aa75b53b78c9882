import { inTurn } from './translations';

const ROWS_PER_SECOND = 20;
const STAYS_MS = 500;

test('in a crowded hall only what stays on the screen is translated', () => {
  jest.useFakeTimers();
  const translated: number[] = [];
  for (let row = 0; row < 10 * ROWS_PER_SECOND; row += 1) {
    const leave = inTurn(
      () => translated.push(row),
      () => row >= 10 * ROWS_PER_SECOND - 4,
    );
    const isLast = row >= 9.8 * ROWS_PER_SECOND;
    if (!isLast) setTimeout(leave, STAYS_MS);
    jest.advanceTimersByTime(1000 / ROWS_PER_SECOND);
  }
  // Nobody knew yet that it would go on like this.
  expect(translated.length).toBeLessThanOrEqual(24);
  jest.advanceTimersByTime(3000);
  expect(translated.slice(-4)).toEqual([196, 197, 198, 199]);
});
