/*
 * Searches the world's users by name, takes reports about them and shows a small public record of
 * achievements. Searching goes through the users one by one, leaves out the asker and people kept
 * apart, and adds to each hit how the two know each other.
 */
import type { UserSearchResult } from '../../../src/core/api/records/people';
import { fold } from '../../../src/core/format/fold';
import { trimmedField } from '../../fields';
import { acquaintance } from '../../membership';
import { Refusal, type Service } from '../../service';
import { followStatus } from './follow';

const MOST_FOUND = 30;
const REASON_LENGTH = 200;

/** Finding people, telling the operator about them, and what they let everybody see. */
export function users(service: Service): void {
  const { world } = service;

  service.route('GET', '/users/search', 'user', ({ userId, query }) => {
    // Folded in the same way as the names below, so that both sides compare alike.
    const wanted = fold(query.get('q') ?? '');
    const found: UserSearchResult[] = [];
    for (const { id, display_name, avatar_url = null } of world.users.values()) {
      if (id === userId || world.areApart(userId, id) || !fold(display_name).includes(wanted)) continue;
      const known = acquaintance(service, userId, id);
      // Only the exact text 'true' switches a filter on. With both on, a person has to pass both.
      if (query.get('filterDm') === 'true' && !known.has_dm) continue;
      if (query.get('filterRoom') === 'true' && !known.shares_room) continue;
      found.push({ id, display_name, avatar_url, ...known, follow_status: followStatus(service, userId, id) });
      // The first 30 matches in the world's order are returned; nothing ranks them.
      if (found.length === MOST_FOUND) break;
    }
    return { users: found };
  });

  service.route('POST', '/users/:id/report', 'user', ({ params, body }) => {
    if (!world.users.has(Number(params.id))) throw new Refusal(404, 'Utilisateur introuvable');
    // Called for its check alone: the reason is not kept.
    trimmedField(body, 'reason', REASON_LENGTH);
    return {};
  });

  service.route('GET', '/nutrition/public/achievements/:id', 'nobody', ({ params }) => {
    const person = world.users.get(Number(params.id));
    // Only seeded people whose id divides by 3 are public. Id 9 has 9 % 5 = 4 and so a date; id 6
    // has 1 and gets null.
    if (!person?.seeded || person.id % 3 !== 0) return { public: false };
    const weeks = person.id % 5;
    return {
      public: true,
      progressive_goal_achieved_at: weeks === 4 ? new Date(service.now()).toISOString() : null,
      progressive_streak_days: weeks,
    };
  });
}
