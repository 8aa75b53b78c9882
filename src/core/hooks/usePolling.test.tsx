import { act, renderHook } from '@testing-library/react-native';
import { usePolling, type Polling } from './usePolling';

let mockIsFocused = true;
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => mockIsFocused }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('polling ends after its runs, waits while another screen is in front and begins anew for a new reason', async () => {
  const run = jest.fn();
  const polling: Polling = { everyMs: 1000, times: 3, active: true };
  const { rerender, unmount } = renderHook((now: Polling) => usePolling(run, now), { initialProps: polling });
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

  await pass(2000);
  expect(run).toHaveBeenCalledTimes(2);
  mockIsFocused = false;
  rerender(polling);
  await pass(5000);
  mockIsFocused = true;
  rerender(polling);
  await pass(5000);
  expect(run).toHaveBeenCalledTimes(3);
  rerender({ ...polling, active: false });
  rerender(polling);
  await pass(1000);
  expect(run).toHaveBeenCalledTimes(4);
  unmount();
  await pass(5000);
  expect(run).toHaveBeenCalledTimes(4);
});

test('a slow run is not overtaken, and a failed one is tried again', async () => {
  let finish!: (failure?: Error) => void;
  const run = jest.fn(() => new Promise<void>((resolve, reject) => (finish = (failure) => (failure ? reject(failure) : resolve()))));
  renderHook(() => usePolling(run, { everyMs: 1000, active: true }));
  await act(() => jest.advanceTimersByTimeAsync(3500));
  expect(run).toHaveBeenCalledTimes(1);
  finish(new Error('offline'));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(run).toHaveBeenCalledTimes(2);
});

test('a new answer begins the wait anew and keeps the count', async () => {
  const run = jest.fn();
  const polling: Polling = { everyMs: 1000, times: 2, active: true, since: 'first answer' };
  const { rerender } = renderHook((now: Polling) => usePolling(run, now), { initialProps: polling });
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  await pass(900);
  rerender({ ...polling, since: 'second answer' });
  await pass(900);
  expect(run).not.toHaveBeenCalled();
  await pass(100);
  rerender({ ...polling, since: 'third answer' });
  await pass(5000);
  expect(run).toHaveBeenCalledTimes(2);
});
