/*
 * Keeps the reward points of the users. The total stands on the user in the shared world, the
 * history of gains in a map of its own, and rewardCroquettes changes both together so that they
 * stay in step. Activities and check-ins call it; the route just reads.
 */
import type { CroquettesSummary } from '../../../../src/nutrition/tracking/dashboard/records';
import { dayFrom } from '../../../days';
import { perService } from '../../../perService';
import type { Service } from '../../../service';

const histories = perService(() => new Map<number, NonNullable<CroquettesSummary['history']>>());

/** Gives reward points for a healthy habit, or takes them for the other kind. */
export function rewardCroquettes(service: Service, userId: number, gain: number): void {
  const user = service.world.users.get(userId);
  // An unknown user or a gain of 0 leaves no trace in the history either.
  if (!user || gain === 0) return;
  user.croquettes_count = (user.croquettes_count ?? 0) + gain;
  const history = histories(service).get(userId) ?? [];
  history.push({ date: dayFrom(service.now()), gain });
  histories(service).set(userId, history);
}

export function croquettes(service: Service): void {
  service.route('GET', '/nutrition/croquettes', 'user', ({ userId }) => ({
    total: service.world.users.get(userId)?.croquettes_count ?? 0,
    history: histories(service).get(userId) ?? [],
  }));
}
