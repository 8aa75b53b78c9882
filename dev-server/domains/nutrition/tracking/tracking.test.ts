/*
 * Runs the tracking routes over HTTP against one service that both tests share. Each test signs up
 * its own users, so their records do not mix, but the clock is common: once moved, it stays moved
 * for whatever runs afterwards. Days are therefore taken from the service's clock and not from the
 * machine's.
 */
import { startService, type RunningService } from '../../..';
import { dayFrom } from '../../../days';
import { mealsOf } from './meals/meals';

let running: RunningService;
beforeAll(async () => (running = await startService()));
afterAll(() => running.close());

/**
 * Signs somebody up and returns their id with an ask function that sends their token along. The
 * sign-up itself goes through send without a token, since its answer is what brings one.
 */
async function newcomer(name: string) {
  const send = async (method: string, path: string, body?: object, token?: string) => {
    const headers = token ? { Authorization: `Bearer ${token}` } : undefined;
    const answer = await fetch(running.url + path, { method, body: body && JSON.stringify(body), headers });
    return { status: answer.status, body: (await answer.json()) as any };
  };
  const { token, user } = (await send('POST', '/auth/device-signup', { displayName: name })).body;
  const ask = (method: string, path: string, body?: object) => send(method, path, body, token);
  return { id: user.id as number, ask };
}

test('what somebody notes through the day adds up in the dashboard, and nobody else sees it', async () => {
  const [lea, sam] = [await newcomer('@lea'), await newcomer('@sam')];
  const today = dayFrom(running.service.now());
  const yesterday = dayFrom(running.service.now(), -1);
  expect((await lea.ask('GET', '/nutrition/dashboard')).body.profile).toBeNull();

  await lea.ask('PUT', '/nutrition/profile', { weight_kg: 80, daily_calories: 1800 });
  // The refusal must leave the earlier goal in place; the dashboard below still expects 1800.
  const tooLow = await lea.ask('PUT', '/nutrition/profile', { daily_calories: 700 });
  expect(tooLow.body.code).toBe('calories_too_low');

  const meal = { meal_type: 'lunch', description: 'Riz', protein_g: '10.5', carbs_g: 60, fat_g: null };
  // Put straight into the store, past the route, so the figures are exact and no analysis is
  // started. The nutrients are a text, a number and null, all of which the totals have to cope
  // with.
  mealsOf(running.service).add(lea.id, { ...meal, calories: 400, eaten_at: `${today}T12:00:00` });
  mealsOf(running.service).add(lea.id, { ...meal, calories: 300, eaten_at: `${yesterday}T12:00:00` });
  // Adds 85 to the 400 of today's meal, which makes the 485 expected below.
  await lea.ask('POST', '/nutrition/quick-drink-log', { drink_type: 'vin', log_date: today });
  // Two counts for the same day must end as a single activity, not two.
  for (const steps of [2200, 6600]) await lea.ask('PUT', '/nutrition/steps', { steps });
  await lea.ask('PUT', '/nutrition/steps', { steps: 1100, step_date: yesterday });
  await lea.ask('POST', '/nutrition/check-ins', { check_in_date: today, weight_kg: 79.5, energy_level: 4 });
  // The second check-in of the day replaces the first, so its weight is null, while the profile
  // keeps the 79.5 from before. From there to 75 leaves the 4.5 kg expected below.
  await lea.ask('POST', '/nutrition/check-ins', { check_in_date: today, energy_level: 3 });
  await lea.ask('POST', '/nutrition/sessions', { goal: 'lose', target_weight_kg: 75, target_date: dayFrom(running.service.now(), 100) });

  const { body } = await lea.ask('GET', `/nutrition/dashboard?date=${today}`);
  expect(body).toMatchObject({
    profile: { daily_calories: 1800, weight_kg: 79.5, goal: 'lose' },
    today_stats: { calories_total: 485, protein_total: '10.5', meal_count: 1, has_pending: false },
    today_activities: [{ source: 'pedometer', duration_minutes: 60 }],
    recent_check_ins: [{ check_in_date: today, weight_kg: null }],
    pace_info: { kg_to_lose: 4.5, days_remaining: 100, unsafe: false },
  });
  expect((await lea.ask('GET', '/nutrition/activities?days=7')).body.activities).toHaveLength(2);
  // The average is (400 + 300) / 2; the wine counts in the dashboard but not here.
  expect((await lea.ask('GET', '/nutrition/stats?days=7')).body).toMatchObject({
    days_with_data: 2,
    summary: { total_meals: 2, avg_calories: 350 },
  });
  const other = (await sam.ask('GET', '/nutrition/dashboard')).body;
  expect(other).toMatchObject({ today_stats: { meal_count: 0 }, today_activities: [], recent_check_ins: [] });
});

test('the calorie challenge lowers the goal week after week and ends when it is switched off', async () => {
  const { ask } = await newcomer('@eva');
  const goal = async () => (await ask('GET', '/nutrition/profile')).body.profile;
  await ask('PUT', '/nutrition/profile', { daily_calories: 2000, progressive_goal_enabled: true });
  // Two full weeks and a day, so the goal drops twice by 100.
  running.controls.moveClock(15 * 24 * 60 * 60 * 1000);
  expect(await goal()).toMatchObject({ daily_calories: 1800, progressive_streak_days: 2 });
  await ask('PUT', '/nutrition/profile', { progressive_goal_enabled: false });
  // Were the challenge still running, 30 days would make four weeks and a goal of 1600; staying at
  // 1800 shows that it ended.
  running.controls.moveClock(15 * 24 * 60 * 60 * 1000);
  expect(await goal()).toMatchObject({ daily_calories: 1800 });
});
