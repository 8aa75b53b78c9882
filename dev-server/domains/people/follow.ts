/*
 * Lets users follow a person by joining that person's `personal` room as guests. A request waits
 * in `world.followRequests` until the owner answers by the route or by a delayed act; either way
 * `answer` removes it, lets the follower in if accepted and tells them. Being a member of the room
 * is what following means, so there is no separate list. The last lines fill in a few followers
 * and open requests at the start.
 */
import type { FollowLounge, FollowRelation, FollowRequest } from '../../../src/people/follow/records';
import { dayFrom } from '../../days';
import { flagField, idField } from '../../fields';
import { enterRoom, leaveRoom } from '../../membership';
import { Refusal, type Service } from '../../service';
import type { FollowRequestRecord, RoomRecord } from '../../world';
import { openRoom } from '../rooms/rooms';

const ANSWER_AFTER_MS = 4000;

/** The feed of a person, which others read once the person lets them. */
function loungeOf(service: Service, ownerId: number): RoomRecord {
  const { world } = service;
  // The first personal room of this owner is reused; one is opened only when none exists, so even
  // a read may create it.
  for (const room of world.rooms.values()) {
    if (room.context_type === 'personal' && room.created_by === ownerId) return room;
  }
  const owner = world.users.get(ownerId);
  if (!owner) throw new Refusal(404, 'Utilisateur introuvable');
  return openRoom(service, {
    title: owner.display_name,
    date: dayFrom(service.now()),
    context_type: 'personal',
    created_by: ownerId,
    members: new Map([[ownerId, 'owner']]),
    settings: { paused_at: null },
  });
}

function answer(service: Service, request: FollowRequestRecord, accept: boolean): void {
  const { world } = service;
  const index = world.followRequests.indexOf(request);
  // The route and the delayed act may both answer the same request; the second finds it gone and
  // stops, so nobody is let in or told twice.
  if (index < 0) return;
  world.followRequests.splice(index, 1);
  const room = world.rooms.get(request.room_id);
  // If the room is no longer there, the follower is not let in but still gets the answer.
  if (accept && room) enterRoom(service, room, request.follower_id, 'guest');
  service.toUser(request.follower_id, 'follow:request_responded', { ownerId: request.owner_id, accepted: accept });
}

/** Asks to read somebody's feed; answers how it stands. */
export function askToFollow(service: Service, room: RoomRecord, ownerId: number, followerId: number): string {
  const { world } = service;
  // These two checks keep a person to one open request per room, and none once inside.
  if (room.members.has(followerId)) return 'already_following';
  if (statusOf(service, room.id, followerId)) return 'already_pending';
  const request = { id: world.nextId(), follower_id: followerId, owner_id: ownerId, room_id: room.id };
  world.followRequests.push(request);
  service.toUser(ownerId, 'follow:request_received', { requestId: request.id });
  service.letAct(ownerId, ANSWER_AFTER_MS, () => answer(service, request, true));
  return 'pending';
}

const statusOf = ({ world }: Service, roomId: number, followerId: number) =>
  world.followRequests.some(({ room_id, follower_id }) => room_id === roomId && follower_id === followerId);

/** How one user stands to another one's feed, without opening one for who has none. */
export function followStatus(service: Service, followerId: number, ownerId: number): 'following' | 'pending' | undefined {
  for (const room of service.world.rooms.values()) {
    if (room.context_type !== 'personal' || room.created_by !== ownerId) continue;
    if (room.members.has(followerId)) return 'following';
    if (statusOf(service, room.id, followerId)) return 'pending';
  }
  return undefined;
}

export function follow(service: Service): void {
  const { world } = service;
  const roomAnswer = ({ id, title, date }: RoomRecord) => ({ id, flightNumber: title, flightDate: date });
  const requestsTo = (ownerId: number) => world.followRequests.filter(({ owner_id }) => owner_id === ownerId);

  service.route('GET', '/follow/mine', 'user', ({ userId }): FollowLounge => {
    // The follower count below relies on the owner being a member of their own room, hence the one
    // taken off: 3 members are 2 followers.
    const room = loungeOf(service, userId);
    return {
      room: { ...roomAnswer(room), pausedAt: (room.settings.paused_at as string | null) ?? null },
      followersCount: room.members.size - 1,
      pendingCount: requestsTo(userId).length,
    };
  });

  service.route('GET', '/follow/:id', 'user', ({ userId, params }): FollowRelation => {
    const ownerId = Number(params.id);
    const status = followStatus(service, userId, ownerId);
    return {
      isFollowing: status === 'following',
      isPending: status === 'pending',
      room: roomAnswer(loungeOf(service, ownerId)),
    };
  });

  service.route('POST', '/follow/request', 'user', ({ userId, body }) => {
    const ownerId = idField(body, 'ownerId');
    if (ownerId === userId) throw new Refusal(400, 'Impossible de te suivre toi-même');
    if (world.areApart(userId, ownerId)) throw new Refusal(403, 'Ce fil est fermé');
    return { status: askToFollow(service, loungeOf(service, ownerId), ownerId, userId) };
  });

  service.route('POST', '/follow/unfollow', 'user', ({ userId, body }) => {
    const room = loungeOf(service, idField(body, 'ownerId'));
    if (room.created_by !== userId) leaveRoom(service, room, userId);
    return {};
  });

  service.route('GET', '/follow/requests/pending', 'user', ({ userId }) => ({
    requests: requestsTo(userId).map(({ id, follower_id }): FollowRequest => {
      const follower = world.users.get(follower_id);
      return {
        id,
        follower_id,
        follower_name: follower?.display_name ?? null,
        follower_avatar_url: follower?.avatar_url ?? null,
      };
    }),
  }));

  service.route('POST', '/follow/respond', 'user', ({ userId, body }) => {
    // Searching only the user's own requests keeps others from answering them. The comparison is
    // strict, so the id must be sent as a number; "5" does not match 5.
    const request = requestsTo(userId).find(({ id }) => id === body.requestId);
    if (!request) throw new Refusal(404, "Cette demande n'est plus ouverte");
    answer(service, request, flagField(body, 'accept'));
    return {};
  });

  service.route('PATCH', '/follow/pause', 'user', ({ userId, body }) => {
    const { settings } = loungeOf(service, userId);
    // Changes the settings of the room itself, which `GET /follow/mine` reads back; pausing again
    // moves the time to now.
    settings.paused_at = flagField(body, 'paused') ? new Date(service.now()).toISOString() : null;
    return {};
  });

  for (const [owner, ...followers] of [
    [1, 4, 8],
    [13, 1, 2],
  ]) {
    // The first number owns the room: 4 and 8 follow 1, then 1 and 2 follow 13. Users 1 and 13
    // must exist by now, or `loungeOf` throws.
    const room = loungeOf(service, owner!);
    for (const id of followers) room.members.set(id, 'guest');
  }
  for (const follower_id of [6, 20]) {
    const { id: room_id } = loungeOf(service, 1);
    // Pushed directly, without the delayed answer that `askToFollow` sets, so these two stay open
    // until user 1 responds.
    world.followRequests.push({ id: world.nextId(), follower_id, owner_id: 1, room_id });
  }
}
