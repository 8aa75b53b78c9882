/*
 * Lets a company accept or refuse the two accountants who invite it. Open invitations are not
 * stored but worked out on each call from `relations` and `refused`, which the accept and refuse
 * routes fill.
 */
import type { AccountantRelation } from '../../../src/business/accountant/records';
import { Refusal, type Service } from '../../service';
import { directConversation } from '../../membership';

/**
 * Both ids are places in the list of seeded people and must stay within it, as `nameOf` expects
 * the user to exist.
 */
const ACCOUNTANT_ID = 13;
const OTHER_ID = 20;

/** Each company is invited by two accountants and takes one of them. */
export function accountant(service: Service): void {
  const { world } = service;
  const relations = new Map<number, AccountantRelation>();
  const refused = new Set<string>();

  const nameOf = (id: number) => world.users.get(id)!.display_name;
  // Accepting one accountant closes both invitations; refusing one, kept as "100:13" for owner
  // 100, leaves the other open. `slice(1)` drops the "@" of the handle.
  const invitations = (ownerId: number) =>
    relations.has(ownerId)
      ? []
      : [ACCOUNTANT_ID, OTHER_ID]
          .filter((id) => !refused.has(`${ownerId}:${id}`))
          .map((id) => ({ id, accountant_name: `Cabinet ${nameOf(id).slice(1)}` }));
  const invitation = (ownerId: number, id: unknown) => {
    // The id comes from the path as text, hence `Number`. Searching only the open invitations
    // makes an answered one end in 404.
    const found = invitations(ownerId).find((one) => one.id === Number(id));
    if (!found) throw new Refusal(404, "Cette invitation n'existe plus");
    return found;
  };

  service.route('GET', '/admin/mini-apps/accountant/my-relation', 'admin', ({ userId }) => ({
    relation: relations.get(userId) ?? null,
  }));
  service.route('GET', '/admin/mini-apps/accountant/requests', 'admin', ({ userId }) => ({
    requests: invitations(userId),
  }));
  service.route('POST', '/admin/mini-apps/accountant/requests/:id/accept', 'admin', ({ userId, params }) => {
    const { id, accountant_name } = invitation(userId, params.id);
    relations.set(userId, {
      dm_room_id: directConversation(service, userId, id).id,
      accountant_user_id: id,
      accountant_name,
    });
    return {};
  });
  service.route('POST', '/admin/mini-apps/accountant/requests/:id/refuse', 'admin', ({ userId, params }) => {
    refused.add(`${userId}:${invitation(userId, params.id).id}`);
    return {};
  });

  world.noticeSources.push((ownerId) => ({ accountant_request: invitations(ownerId).length }));
}
