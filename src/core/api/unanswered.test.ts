import { ApiError } from './ApiError';
import { answeredSoon, isSilent, wasUnanswered } from './unanswered';

test.each([
  // status, a write may have arrived, a question is still open
  [0, true, true],
  [408, true, true],
  [502, true, true],
  [504, true, true],
  [401, false, true],
  [429, false, true],
  [400, false, false],
  [403, false, false],
  [404, false, false],
  [409, false, false],
])('%i', (status, mayHaveArrived, isOpen) => {
  const failure = new ApiError('', status);
  expect([wasUnanswered(failure), isSilent(failure)]).toEqual([mayHaveArrived, isOpen]);
});

test('a look-up after a failure ends soon, with what it found or without', async () => {
  jest.useFakeTimers();
  const failure = answeredSoon(new Promise(() => {})).catch((reason: unknown) => reason);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(await failure).toMatchObject({ status: 0 });
  expect(await answeredSoon(Promise.resolve('there'))).toBe('there');
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
