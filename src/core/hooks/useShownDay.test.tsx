import { act, renderHook } from '@testing-library/react-native';
import { putInForeground } from '@/platform/testing/appState';
import { useShownDay } from './useShownDay';

jest.mock('@/platform/phone/appState', () => jest.requireActual('@/platform/testing/appState'));

const MINUTE = 60_000;
const [YESTERDAY, TODAY, TOMORROW] = ['2026-05-31', '2026-06-01', '2026-06-02'];

beforeEach(() => void jest.useFakeTimers({ now: new Date(2026, 5, 1, 23, 50) }));
afterEach(() => void jest.useRealTimers());

const pass = (minutes: number) => act(() => jest.advanceTimersByTimeAsync(minutes * MINUTE));
const put = (inForeground: boolean) => act(async () => putInForeground(inForeground));

test.each([
  ['nothing typed', null, false, TOMORROW, TOMORROW],
  ['another day chosen', YESTERDAY, false, YESTERDAY, YESTERDAY],
  ['today chosen again', TODAY, false, TOMORROW, TOMORROW],
  ['something half typed', null, true, TODAY, TOMORROW],
  ['something typed on a chosen day', YESTERDAY, true, YESTERDAY, YESTERDAY],
])('over midnight with %s', async (_, chosen, isHeld, atOnce, later) => {
  const { result } = renderHook(() => useShownDay(() => isHeld));
  if (chosen) act(() => result.current.show(chosen));
  await pass(11);
  expect(result.current).toMatchObject({ day: atOnce, today: TOMORROW });
  await put(false);
  await put(true);
  expect(result.current.day).toBe(later);
});

test('who leaves with something half typed and comes back the next day sees the new one', async () => {
  const { result } = renderHook(() => useShownDay(() => true));
  await put(false);
  await pass(8 * 60);
  await put(true);
  expect(result.current.day).toBe(TOMORROW);
});
