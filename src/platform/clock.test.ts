import { systemClock } from './clock';

const DAY = 24 * 60 * 60 * 1000;

test('waits for longer than one timer can', () => {
  jest.useFakeTimers();
  const action = jest.fn();
  systemClock.after(60 * DAY, action);
  const calledOff = jest.fn();
  const cancel = systemClock.after(60 * DAY, calledOff);
  jest.advanceTimersByTime(59 * DAY);
  expect(action).not.toHaveBeenCalled();
  cancel();
  jest.advanceTimersByTime(DAY);
  expect(action).toHaveBeenCalledTimes(1);
  expect(calledOff).not.toHaveBeenCalled();
  jest.useRealTimers();
});
