/*
 * Plays whole days of walking against createStepSync, with a phone and a service held in memory.
 * Each test moves the counter and the clock, calls syncSteps, and compares the totals with what
 * the service has stored or been asked. Expected numbers for gaps between readings follow the
 * waking hours of shareOut, 7:00 to 22:00, so the hours passed to walk matter as much as the
 * steps. The state lives in the storage between calls, which makes the order of walks and syncs
 * part of each case.
 */
import { localDay } from '@/core/format/days';
import { stayHome, travelTo } from '@/core/format/testing/travelTo';
import { memoryStorage } from '@/platform/testing/memory';
import { createStepSync } from './stepSync';

afterEach(stayHome);

const HOUR = 3_600_000;
const session = { token: 'session', user: { id: 1, display_name: '@ana' } };

/** A phone that walks, restarts and loses its network, and a service that keeps the latest count of each day. */
function phone() {
  const storage = memoryStorage();
  // The stubs below read this object at call time, so a test changes the world by assigning to its
  // fields. The day starts at 8:00 local time on 1 June.
  const state = {
    now: new Date(2026, 5, 1, 8).getTime(),
    counter: 5000,
    boot: 0,
    health: null as number | null,
    healthOf: (_day: string, _fromHour: number): number | null => state.health,
    isSilent: false,
    online: true,
    answers: true,
    loadSession: async () => session as typeof session | null,
    stored: {} as Record<string, number>,
    requests: [] as string[],
  };
  const sync = createStepSync({
    now: () => state.now,
    storage,
    readCounter: async () => (state.isSilent ? null : { steps: state.counter, bootTimeMs: state.boot }),
    // Passes on the day and hour at which the asked period starts, so a test can answer
    // differently for a whole day and for the time since the last look.
    getHealthSteps: async (start) => state.healthOf(localDay(start), start.getHours()),
    loadSession: () => state.loadSession(),
    putSteps: async (token, steps, date) => {
      // Logged before the network check, so failed attempts show up among the requests too.
      state.requests.push([token, steps, date].join(' '));
      if (!state.online) throw new Error('no network');
      // Stored before the answer can get lost: the service then has the count while the phone
      // takes it as unsent.
      state.stored[date] = steps;
      if (!state.answers) throw new Error('the answer got lost');
    },
  });
  // Steps and time move together, and the next sync sees just the end of the walk, not how it was
  // spread.
  const walk = (steps: number, hours = 1) => {
    state.counter += steps;
    state.now += hours * HOUR;
  };
  const restart = () => {
    state.counter = 0;
    state.boot = state.now;
  };
  // Assigns onto `state` itself and returns it; a copy would cut the tests off from what the stubs
  // read.
  return Object.assign(state, sync, { storage, walk, restart });
}

test('restarts, midnights, lost networks and lost answers neither lose nor double a step', async () => {
  const one = phone();
  await one.syncSteps();
  one.walk(1000);
  await one.syncSteps();
  one.restart();
  // The counter restarts at 0, so 1000 from before and 2500 after make 3500.
  one.walk(2500);
  one.answers = false;
  expect(await one.syncSteps()).toEqual({ total: 3500, sent: false });

  one.answers = true;
  one.online = false;
  // From 10:00 to 10:00 there are 12 waking hours on the first day and 3 on the second, so the 500
  // steps split into 400 and 100. The next 700 split the same way into 560 and 140, which gives
  // 3900, 660 and, with the last 40, 180.
  one.walk(500, 24);
  await one.syncSteps();
  one.walk(700, 24);
  await one.syncSteps();
  expect(one.stored).toEqual({ '2026-06-01': 3500 });

  one.online = true;
  one.walk(40);
  expect(await one.syncSteps()).toEqual({ total: 180, sent: true });
  expect(one.stored).toEqual({ '2026-06-01': 3900, '2026-06-02': 660, '2026-06-03': 180 });
});

test('who walks just after midnight east of the service leaves yesterday as it was', async () => {
  travelTo('Asia/Jerusalem');
  const one = phone();
  one.now = Date.parse('2026-06-01T18:00:00Z');
  await one.syncSteps();
  one.walk(9000);
  await one.syncSteps();
  // This is 00:05 on 2 June in local time but still 1 June in UTC. No waking hour lies between
  // 22:00 and now, so the 150 steps go to the new day.
  one.now = Date.parse('2026-06-01T21:05:00Z');
  one.walk(150, 0);
  await one.syncSteps();
  expect(one.stored).toEqual({ '2026-06-01': 9000, '2026-06-02': 150 });
});

test('three days without the app are three days', async () => {
  const one = phone();
  await one.syncSteps();
  // 75 hours from 8:00 end at 11:00 on the fourth day. The waking hours are 14, 15, 15 and 4, 48
  // in all, so each stands for 500 steps.
  one.walk(24_000, 75);
  const { total } = await one.syncSteps();
  expect(one.stored).toEqual({ '2026-06-01': 7000, '2026-06-02': 7500, '2026-06-03': 7500, '2026-06-04': 2000 });
  expect(total).toBe(2000);
  one.walk(30);
  expect((await one.syncSteps()).total).toBe(2030);
});

test.each<[string, { yesterday: number | null; today: number | null; later: number | null }, number[]]>([
  ['without a health record', { yesterday: null, today: null, later: null }, [6000, 4000, 4500]],
  ['with none for today yet', { yesterday: 5900, today: null, later: null }, [6000, 4000, 4500]],
  ['with more for yesterday than the phone had counted', { yesterday: 6300, today: null, later: null }, [6300, 3700, 4200]],
  ['with a watch that was put on at ten', { yesterday: 5900, today: 300, later: 800 }, [6000, 4000, 4500]],
  ['with a watch worn since before the phone was taken along', { yesterday: 5900, today: 5200, later: 5800 }, [6000, 5200, 5800]],
])('the steps of a morning count %s', async (_, health, [yesterday, morning, later]) => {
  const one = phone();
  const recorded: Record<string, number | null> = { '2026-06-01': health.yesterday, '2026-06-02': health.today };
  // A period from 23:00, the time of the last look, gets what yesterday's record has beyond the
  // phone's 6000. With 6300 that is 300, which leaves 3700 of the 4000 for today.
  one.healthOf = (day, fromHour) => (fromHour === 23 ? Math.max(0, (health.yesterday ?? 0) - 6000) : (recorded[day] ?? null));
  await one.syncSteps();
  one.walk(6000, 15);
  await one.syncSteps();
  one.walk(4000, 11);
  // The health record replaces the phone's count only where it is larger: 5200 beats 4000, while
  // 300 doesn't.
  expect((await one.syncSteps()).total).toBe(morning);
  recorded['2026-06-02'] = health.later;
  one.walk(500);
  expect((await one.syncSteps()).total).toBe(later);
  expect(one.stored).toEqual({ '2026-06-01': yesterday, '2026-06-02': later });
});

test('a watch put on after the last look at ten takes nothing from what the phone had counted', async () => {
  const one = phone();
  // The hour is ignored, so the record also names 5000 for the time after ten. Added to the 4000
  // counted before, they make 9000 and leave 1000 of the 6000 for the second day.
  one.healthOf = (day) => (day === '2026-06-01' ? 5000 : 1000);
  await one.syncSteps();
  one.walk(4000, 2);
  await one.syncSteps();
  one.walk(6000, 24);
  expect((await one.syncSteps()).total).toBe(1000);
  expect(one.stored).toEqual({ '2026-06-01': 9000, '2026-06-02': 1000 });
});

test('the health record tells the steps of each day, also when the counter stays silent', async () => {
  const one = phone();
  const recorded: Record<string, number> = { '2026-06-01': 5100, '2026-06-02': 6200, '2026-06-03': 7300 };
  one.healthOf = (day) => recorded[day] ?? null;
  await one.syncSteps();
  one.isSilent = true;
  one.now += 24 * HOUR;
  await one.syncSteps();
  expect(one.stored).toEqual({ '2026-06-01': 5100, '2026-06-02': 6200 });
  one.isSilent = false;
  // The counter is back with 18 000 steps for the whole gap, yet the recorded numbers of the days
  // stand.
  one.walk(18_000, 24);
  expect(await one.syncSteps()).toEqual({ total: 7300, sent: true });
  expect(one.stored).toEqual(recorded);
});

test('a day never shrinks at the service for the account that it was sent for', async () => {
  const one = phone();
  one.health = 520;
  await one.syncSteps();
  one.health = null;
  one.walk(300);
  await one.syncSteps();
  one.now += 24 * HOUR;
  await one.syncSteps();
  // The second request still says 520 although the phone has counted 300, and the closed day is
  // sent with 520 as well.
  expect(one.requests).toEqual(['session 520 2026-06-01', 'session 520 2026-06-01', 'session 520 2026-06-01']);
  one.walk(90);
  one.health = 95;
  await one.syncSteps();
  one.health = null;
  one.loadSession = async () => ({ token: 'other', user: { id: 2, display_name: '@ben' } });
  await one.syncSteps();
  // The floor of 95 belongs to the first account; the other one gets the phone's own 90.
  expect(one.requests.slice(-2)).toEqual(['session 95 2026-06-02', 'other 90 2026-06-02']);
});

test('a day that waits to be sent belongs to the account it was counted for', async () => {
  const one = phone();
  await one.syncSteps();
  one.walk(900);
  one.online = false;
  await one.syncSteps();
  // 13 waking hours remain on the first day and 2 count on the second: 86 of the 100 steps go back
  // to the first, making 986, and 14 stay.
  one.walk(100, 24);
  one.loadSession = async () => ({ token: 'other', user: { id: 2, display_name: '@ben' } });
  await one.syncSteps();
  one.online = true;
  one.requests = [];
  await one.syncSteps();
  // The first day's 986 wait until their own account is back.
  expect(one.requests).toEqual(['other 14 2026-06-02']);
  one.loadSession = async () => session;
  await one.syncSteps();
  expect(one.requests).toContain('session 986 2026-06-01');
});

test('a state that cannot be read is not replaced, one that makes no sense is', async () => {
  const one = phone();
  await one.syncSteps();
  one.walk(300);
  one.storage.fail = (operation, key) => operation === 'get' && key === 'step_counter_state';
  // A failed read gives no total and must leave the stored state alone, or the 300 steps below
  // would be lost.
  expect(await one.syncSteps()).toEqual({ total: null, sent: false });
  one.storage.fail = () => false;
  expect((await one.syncSteps()).total).toBe(300);
  // Cut-off JSON can't be used, so counting begins anew at 0.
  one.storage.values.set('step_counter_state', '{"state":');
  expect((await one.syncSteps()).total).toBe(0);
});

test('calls at the same time take turns, and each works on what the one before has written', async () => {
  const one = phone();
  let running = 0;
  let most = 0;
  // Serves as a probe and lets nothing fail: a read of the state adds one and another operation on
  // it takes one away, so a maximum of 1 proves that no two calls overlap between reading and
  // writing.
  one.storage.fail = (operation, key) => {
    if (key === 'step_counter_state') running += operation === 'get' ? 1 : -1;
    most = Math.max(most, running);
    return false;
  };
  const totals = await Promise.all([
    one.syncSteps(),
    one.syncSteps().then((result) => {
      // Walks after the second call ends and before the third reads, hence 0, 0, 10, 10.
      one.walk(10);
      return result;
    }),
    one.syncSteps(),
    one.syncSteps({ send: false }),
  ]);
  expect(most).toBe(1);
  expect(totals.map(({ total }) => total)).toEqual([0, 0, 10, 10]);
});

test('the larger count wins; a look only sends nothing and keeps every closed day', async () => {
  const one = phone();
  one.health = 520;
  await one.syncSteps();
  one.walk(400);
  expect(await one.syncSteps({ send: false })).toEqual({ total: 520, sent: false });
  one.online = false;
  for (let days = 0; days < 9; days += 1) {
    one.walk(100, 24);
    await one.syncSteps();
  }
  const { pending } = JSON.parse(one.storage.values.get('step_counter_state')!);
  // Nine days close without a network, and the seven newest are still waiting.
  expect(pending.map(({ date }: { date: string }) => date)).toEqual(
    [3, 4, 5, 6, 7, 8, 9].map((day) => `2026-06-0${day}`),
  );
});

test('the token kept for the background serves while the session is unreadable', async () => {
  const one = phone();
  await one.syncSteps({ send: false });
  one.walk(100);
  await one.rememberTokenForBackground('copy');
  one.loadSession = () => Promise.reject(new Error('locked'));
  await one.syncSteps();
  // An unreadable session falls back to the copy, but a session known to be absent doesn't: no
  // second request follows.
  one.loadSession = async () => null;
  await one.syncSteps();
  expect(one.requests).toEqual(['copy 100 2026-06-01']);

  // With the pedometer switched off, even a call with its own token counts nothing and leaves the
  // state untouched.
  one.storage.values.set('use_pedometer', 'false');
  const before = one.storage.values.get('step_counter_state');
  one.walk(50);
  expect(await one.syncSteps({ token: 'own' })).toEqual({ total: null, sent: false });
  expect(one.storage.values.get('step_counter_state')).toBe(before);
});
