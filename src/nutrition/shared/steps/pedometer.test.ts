/*
 * Drives startPedometer with hand-made services and a clock that moves only when told, so timers,
 * steps and screen changes happen in a fixed order. The helper open starts one pedometer and
 * returns what it showed, synced and uploaded, together with handles to feed it steps. Tests
 * settle first, because the start passes through several awaited checks before it listens.
 */
import { appForeground, putInForeground } from '@/platform/testing/appState';
import { handClock, settle } from '@/platform/testing/handClock';
import { memoryStorage } from '@/platform/testing/memory';
import { notCounting, startPedometer, type PedometerOptions, type PedometerState } from './pedometer';

const HOUR = 3_600_000;

/**
 * Without a counter the sensor path runs. Permission is at first not granted in either case;
 * `granted` decides whether asking is possible and what the answer is.
 */
function open({ options = { token: 'own', sync: true } as PedometerOptions, counter = true, granted = true } = {}) {
  const clock = handClock(new Date(2026, 5, 1, 20).getTime());
  const storage = memoryStorage();
  const seen = {
    state: notCounting as PedometerState,
    total: 0,
    syncs: [] as boolean[],
    put: [] as unknown[][],
    questions: 0,
  };
  let onCounter = () => {};
  let onSteps: (steps: number) => void = () => {};
  const release = startPedometer(
    {
      clock,
      storage,
      counter: {
        isAvailable: () => counter,
        addStepListener: (callback) => {
          onCounter = callback;
          return { remove: () => void (onCounter = () => {}) };
        },
      },
      sensor: {
        isAvailable: async () => true,
        permission: async () => ({ granted: false, canAskAgain: granted }),
        askPermission: async () => {
          seen.questions += 1;
          return { granted, canAskAgain: false };
        },
        watch: (listener) => {
          onSteps = listener;
          return () => {};
        },
      },
      foreground: appForeground,
      // Records whether an upload was wanted. A total of 0 is never reported as sent, so the first
      // sync of a test doesn't count as an upload.
      syncSteps: async ({ send } = {}) => {
        seen.syncs.push(send !== false);
        return { total: seen.total, sent: send !== false && seen.total > 0 };
      },
      isPedometerEnabled: async () => true,
      rememberTokenForBackground: async () => {},
      putSteps: async (...values) => void seen.put.push(values),
      completeHealthPermission: async () => {},
    },
    () => options,
    (state) => void (seen.state = state),
  );
  return { clock, storage, seen, release, stepped: () => onCounter(), walked: (steps: number) => onSteps(steps) };
}

test('counts while the screen lives: at times, soon after steps, and on coming back', async () => {
  const onFirstSync = jest.fn();
  const { clock, seen, stepped, release } = open({ options: { token: 'own', sync: true, onFirstSync } });
  await settle();
  expect(seen.state).toEqual({ isAvailable: true, steps: 0, walkingMinutes: 0 });

  seen.total = 165;
  // Steps at 0, 1000 and 2500 ms share the timer that the first one set; the 500 ms below bring it
  // to 3000, and one look without upload follows.
  for (const wait of [0, 1000, 1500]) {
    await clock.advance(wait);
    stepped();
  }
  await clock.advance(500);
  expect(seen.syncs).toEqual([true, false]);
  // 165 steps at 110 a minute are 1.5 minutes, rounded to 2.
  expect(seen.state).toEqual({ isAvailable: true, steps: 165, walkingMinutes: 2 });
  expect(onFirstSync).not.toHaveBeenCalled();

  // One repeat falls due here, and coming to the foreground adds another sync. Both send, yet the
  // first-sync callback runs once.
  await clock.advance(120_000);
  putInForeground(false);
  putInForeground(true);
  await settle();
  expect(seen.syncs).toEqual([true, false, true, true]);
  expect(onFirstSync).toHaveBeenCalledTimes(1);

  release();
  await clock.advance(500_000);
  // The last count was already uploaded and the timers are cancelled, so releasing adds no fifth
  // sync.
  expect(seen.syncs).toHaveLength(4);
});

test('a newer count than the service has is sent when the screen goes, and never without being asked to', async () => {
  for (const [options, uploads] of [
    [{ token: 'own', sync: true }, 1],
    [{}, 0],
  ] as const) {
    const { clock, seen, stepped, release } = open({ options });
    await settle();
    seen.total = 54;
    stepped();
    await clock.advance(3000);
    // The look after 3000 ms showed 54 without sending it, so the release has something new to
    // upload, given a token and leave to sync.
    const before = seen.syncs.length;
    release();
    expect(seen.syncs.slice(before)).toEqual(Array(uploads).fill(true));
  }
});

test('without a counter of its own the app adds to the day it began on, and says so after midnight', async () => {
  const { clock, storage, seen, walked, release } = open({ counter: false });
  await settle();
  walked(120);
  await clock.advance(5 * HOUR);
  // The sensor reports its total since watching began, so 150 replaces 120 and isn't added to it.
  // The clock now stands at 01:00, but the day was fixed at the start.
  walked(150);
  release();
  await settle();
  expect(storage.values.get('pedometer_total_2026-06-01')).toBe('150');
  expect(seen.put).toEqual([['own', 150, '2026-06-01']]);
});

test('a refusal for good is not asked about again', async () => {
  const { seen } = open({ granted: false });
  await settle();
  expect([seen.questions, seen.state]).toEqual([0, notCounting]);
});
