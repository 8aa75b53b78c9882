/*
 * Lists, adds and removes the people a user has blocked, kept in the shared world as one set of
 * ids for each user.
 */
import { Refusal, type Service } from '../../service';
import { publicUser } from '../accounts/accounts';

/** Whom a user no longer wants to hear from. */
export function blocks(service: Service): void {
  const { world } = service;
  const blockedBy = (userId: number) => {
    const blocked = world.blocks.get(userId) ?? new Set<number>();
    // Stored even when new, so that what the routes add to the returned set is kept.
    world.blocks.set(userId, blocked);
    return blocked;
  };

  service.route('GET', '/dm/blocks', 'user', ({ userId }) => {
    // Ids without a user are left out of the answer but stay in the set.
    const blocked = [...blockedBy(userId)].map((id) => world.users.get(id)).filter((user) => user !== undefined);
    return { blocked: blocked.map(publicUser) };
  });

  service.route('POST', '/dm/block', 'user', ({ userId, body }) => {
    if (!world.users.has(body.userId)) throw new Refusal(404, 'Utilisateur introuvable');
    if (body.userId === userId) throw new Refusal(400, 'Impossible de te bloquer toi-même');
    blockedBy(userId).add(body.userId);
    return {};
  });

  service.route('POST', '/dm/unblock', 'user', ({ userId, body }) => {
    blockedBy(userId).delete(body.userId);
    return {};
  });
}
