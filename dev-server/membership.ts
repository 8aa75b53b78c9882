/*
 * Decides who belongs to rooms and conversations, and keeps the world's records in step when that
 * changes. Routes get a room through `memberRoom` or the stricter `ownedRoom`, which throw a
 * `Refusal` instead of returning nothing. Entering and leaving update the member list together
 * with the join time, kept under the key from `placeOf`; leaving also takes the user's sockets out
 * of the channels.
 */
import { Refusal, type Call, type Service } from './service';
import type { RoomRecord, SmallConversation, World } from './world';

/** The room of the path or the query, for its members only. */
export function memberRoom({ world }: Service, { userId }: Call, id: unknown): RoomRecord {
  // Ids from a path are text while the map has numbers as keys. Text that is no number becomes
  // NaN, finds nothing and ends in the 404.
  const room = world.rooms.get(Number(id));
  if (!room) throw new Refusal(404, "Ce salon n'existe pas");
  if (!room.members.has(userId)) throw new Refusal(403, 'Tu ne fais pas partie de ce salon');
  return room;
}

export function ownedRoom(service: Service, call: Call, id: unknown): RoomRecord {
  // Membership is checked first, so a creator who has left the room is refused as well.
  const room = memberRoom(service, call, id);
  if (room.created_by !== call.userId) throw new Refusal(403, 'Seul le créateur du salon peut changer ce réglage');
  return room;
}

export function enterRoom({ world, now }: Service, room: RoomRecord, userId: number, role: string): void {
  const place = world.placeOf(userId, 'flight', room.id);
  // Done before the early return, so entering again brings an archived room back even for a
  // member, whose role and join time stay as they were.
  world.archived.delete(place);
  if (room.members.has(userId)) return;
  room.members.set(userId, role);
  world.joinedAt.set(place, new Date(now()).toISOString());
}

/** Also ends what the member would still hear from the room and its sub-groups. */
export function leaveRoom({ world, realtime }: Service, room: RoomRecord, userId: number): void {
  room.members.delete(userId);
  world.joinedAt.delete(world.placeOf(userId, 'flight', room.id));
  // Reaches the user's connections through their personal channel, so several open devices all
  // stop listening.
  const sockets = realtime.in(`user:${userId}`);
  sockets.socketsLeave(`flight:${room.id}`);
  for (const group of world.conversations.values()) {
    // `delete` stands last because it acts: it runs only for groups of this room, and its result
    // tells whether the user was in the group at all.
    if (group.parent_room_id === room.id && group.type === 'group' && group.members.delete(userId)) {
      sockets.socketsLeave(`group:${group.id}`);
    }
  }
}

/** The one private conversation of two people. */
export function directConversation({ world, now }: Service, one: number, other: number): SmallConversation {
  // The order of the two people does not matter; a new conversation is made only when this search
  // finds none.
  for (const conversation of world.conversations.values()) {
    if (conversation.type === 'dm' && conversation.members.has(one) && conversation.members.has(other))
      return conversation;
  }
  const conversation: SmallConversation = {
    id: world.nextId(),
    type: 'dm',
    members: new Set([one, other]),
    name: '',
    parent_room_id: null,
    created_by: one,
    created_at: new Date(now()).toISOString(),
  };
  world.conversations.set(conversation.id, conversation);
  return conversation;
}

/** Rooms are also found by title and date, so no two share both. */
export function findRoom(world: World, title: string, date: string): RoomRecord | undefined {
  for (const room of world.rooms.values()) if (room.title === title && room.date === date) return room;
  return undefined;
}

/** Where a user has met somebody before. */
export function acquaintance({ world }: Service, userId: number, otherId: number) {
  // Copied into a set because rooms pass the keys of a map, an iterator that has no `has` and can
  // be read only once.
  const both = (members: Iterable<number>) => {
    const ids = new Set(members);
    return ids.has(userId) && ids.has(otherId);
  };
  return {
    has_dm: [...world.conversations.values()].some(({ type, members }) => type === 'dm' && both(members)),
    shares_room: [...world.rooms.values()].some(({ members }) => both(members.keys())),
  };
}
