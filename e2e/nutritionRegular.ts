import type { RunningService } from '../dev-server';
import { mealsOf } from '../dev-server/domains/nutrition/tracking/meals/meals';
import type { StoredSession } from '../src/core/api/records/account';
import { signUp } from './harness';

export function askerFor(service: RunningService, { token }: StoredSession) {
  return async (method: string, path: string, body?: object) => {
    const headers = { Authorization: `Bearer ${token}` };
    const answer = await fetch(service.url + path, { method, headers, body: body && JSON.stringify(body) });
    return (await answer.json()) as any;
  };
}

/** Somebody who has been through the gate and has a profile. */
export async function regular(service: RunningService, name: string) {
  const session = await signUp(service, name);
  const ask = askerFor(service, session);
  const { version } = await ask('GET', '/public/mini-apps/nutrition/tos/current');
  await ask('POST', '/nutrition/tos/accept', { version });
  await ask('PATCH', '/nutrition/onboarding/dismiss');
  await ask('PUT', '/nutrition/profile', { weight_kg: 80, daily_calories: 2000 });
  const eat = (day: string, calories: number, status = 'done') =>
    mealsOf(service.service).add(session.user.id, {
      meal_type: 'lunch',
      description: 'Riz',
      calories,
      protein_g: 20,
      carbs_g: 50,
      fat_g: 10,
      analysis_status: status,
      eaten_at: `${day}T12:00:00`,
    });
  return { session, ask, eat };
}
