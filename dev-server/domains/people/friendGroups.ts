/*
 * Keeps groups of friends as rooms in the world and serves the routes that make, change and leave
 * them. Open invitations, sharing switches and last positions live in collections inside the
 * closure, beside the rooms. A request finds its room through groupOf, which checks the caller and
 * the kind of room, and then changes the room or those collections. New people pass through add,
 * which enters them at once or stores an invitation that respond settles later. Two seeded groups
 * are founded during set-up, so the collections they fill must be created above them.
 */
import type { FriendGroupDetail, FriendGroupInvite, FriendGroupMember, FriendGroupSummary } from '../../../src/core/api/records/people';
import { dayFrom } from '../../days';
import { flagField, idField, listField, numberField, trimmedField } from '../../fields';
import { acquaintance, enterRoom, leaveRoom, memberRoom, ownedRoom } from '../../membership';
import { Refusal, type Call, type Service } from '../../service';
import type { RoomRecord } from '../../world';
import { publicUser } from '../accounts/accounts';
import { fillConversation } from '../chat/talk.seed';
import { talkOf } from '../chat/talk';
import { openRoom } from '../rooms/rooms';
import { isSalon } from '../business/trading';
import { summaries } from './conversations';

const NAME_LENGTH = 60;
/**
 * Delay handed to letAct before an invited person accepts without being asked again.
 */
const ANSWER_AFTER_MS = 4000;
const MINUTE = 60_000;

/**
 * Picked from the member record so that a stored position can be spread straight into a member of
 * the answer.
 */
type Position = Pick<FriendGroupMember, 'last_known_lat' | 'last_known_lng' | 'last_known_at'>;

/**
 * Holds the room record itself and not its id, so an invitation can outlive its room; respond
 * checks for that.
 */
interface Invitation {
  id: number;
  room: RoomRecord;
  inviterId: number;
  inviteeId: number;
}

/**
 * Stands in for a member without a stored position, so the three fields are present as null
 * instead of missing.
 */
const nowhere: Position = { last_known_lat: null, last_known_lng: null, last_known_at: null };

/** Friends and families: rooms of chosen people, who may show each other where they are. */
export function friendGroups(service: Service): void {
  const { world } = service;
  const talk = talkOf(service);
  // By invitation id. Being in this map is what makes an invitation open; there is no status
  // field.
  const invitations = new Map<number, Invitation>();
  /** Both by the user's place in the group. */
  const sharing = new Set<string>();
  // An entry is made only for a place that is also in sharing, and switching sharing off removes
  // both.
  const positions = new Map<string, Position>();

  // The key joins user and room, so somebody in two groups has a separate switch and position in
  // each. Groups go by the type 'flight', as they do for chat.
  const placeIn = (room: RoomRecord, userId: number) => world.placeOf(userId, 'flight', room.id);
  // The context type alone does not decide: a room that isSalon recognises is refused or left out
  // here even when its type is 'friend_group'.
  const isGroup = (room: RoomRecord) => room.context_type === 'friend_group' && !isSalon(room);

  // Routes open to every member use the default; those reserved for the owner pass ownedRoom
  // instead. The kind of room is checked after that, so a room of another kind gets a 404 even
  // from its own member.
  function groupOf(call: Call, find = memberRoom): RoomRecord {
    const room = find(service, call, call.params.id);
    if (!isGroup(room)) throw new Refusal(404, "Ce groupe n'existe pas");
    return room;
  }

  // Overwrites the earlier position, so no trail is kept. It does not look at sharing itself;
  // callers must do that first. The default time is read anew at each call, and seeding passes an
  // earlier one.
  function keepPosition(room: RoomRecord, userId: number, latitude: number, longitude: number, at = service.now()): void {
    positions.set(placeIn(room, userId), {
      last_known_lat: latitude,
      last_known_lng: longitude,
      last_known_at: new Date(at).toISOString(),
    });
  }

  // The creator becomes owner and the listed members guests, without being asked. Only seeding
  // passes members; the route founds the group with its maker alone and sends the others through
  // add. An id equal to the creator's in the list would turn the owner into a guest, since later
  // Map entries win.
  function found(title: string, creator: number, members: number[] = []): RoomRecord {
    const roles = new Map([[creator, 'owner'], ...members.map((id) => [id, 'guest'] as const)]);
    return openRoom(service, {
      title,
      date: dayFrom(service.now()),
      context_type: 'friend_group',
      created_by: creator,
      members: roles,
      settings: { family_mode_enabled: false, paused_at: null },
    });
  }

  const family = found('La tribu', 1, [2, 6, 8, 13]);
  family.settings.family_mode_enabled = true;
  // Member 13 is left out, so the group also has somebody who does not share.
  for (const [index, id] of [1, 2, 6, 8].entries()) {
    sharing.add(placeIn(family, id));
    // Index 0 gives latitude 48.85 seen 7 minutes ago, index 3 gives 48.88 seen 7 + 120 = 127
    // minutes ago, so both fresh and old positions are on show.
    keepPosition(family, id, 48.85 + index / 100, 2.35, service.now() - (7 + index * 40) * MINUTE);
  }
  fillConversation(service, { type: 'flight', id: family.id });

  /** Who has talked with somebody in private is simply added; anybody else is asked first. */
  function add(room: RoomRecord, inviterId: number, inviteeId: number): string {
    // Comes first, so naming a member again, or the maker, is no error.
    if (room.members.has(inviteeId)) return 'already_member';
    // An unknown user and one kept apart from the inviter get the same answer, so the reply does
    // not tell which it was.
    if (!world.users.has(inviteeId) || world.areApart(inviterId, inviteeId)) {
      throw new Refusal(404, 'Utilisateur introuvable');
    }
    if (acquaintance(service, inviterId, inviteeId).has_dm) {
      enterRoom(service, room, inviteeId, 'guest');
      return 'added';
    }
    // One open invitation per person and room is enough: a second call still answers 'invited' but
    // stores nothing, and the first inviter stays named.
    const isInvited = [...invitations.values()].some((one) => one.room === room && one.inviteeId === inviteeId);
    if (!isInvited) {
      const invitation = { id: world.nextId(), room, inviterId, inviteeId };
      invitations.set(invitation.id, invitation);
      // The person may have answered before the delay is over. Without the look into the map, a
      // declined invitation would then be accepted after all.
      service.letAct(inviteeId, ANSWER_AFTER_MS, () => invitations.has(invitation.id) && respond(invitation, true));
    }
    return 'invited';
  }

  // Unless 4 and 1 already have a private chat, this leaves user 1 with an open invitation from
  // the start.
  add(found('Les copains', 4, [28]), 4, 1);

  // The invitation is closed whatever the answer. The room is looked up again because it is
  // deleted once its last member leaves, and accepting must not enter somebody into a room that is
  // gone.
  function respond({ id, room, inviteeId }: Invitation, accept: boolean): void {
    invitations.delete(id);
    if (accept && world.rooms.has(room.id)) enterRoom(service, room, inviteeId, 'guest');
  }

  service.route('POST', '/friend-groups', 'user', ({ userId, body }) => {
    const name = trimmedField(body, 'name', NAME_LENGTH);
    const memberIds = listField(body, 'memberIds', idField);
    // Checked before found, so a refused request leaves no empty group behind.
    if (memberIds.length === 0) throw new Refusal(400, 'Un groupe a au moins un autre membre');
    const room = found(name, userId);
    // The list may mix people who are added at once with people who are only invited; the reply
    // does not say which is which.
    for (const id of memberIds) add(room, userId, id);
    return { room: { id: room.id, name, flight_date: room.date } };
  });

  service.route('GET', '/friend-groups/mine', 'user', ({ userId }) => {
    const summaryOf = summaries(service, userId, 'flight');
    const groups = [...world.rooms.values()]
      .filter((room) => isGroup(room) && room.members.has(userId))
      .map(
        (room): FriendGroupSummary => ({
          ...summaryOf(room),
          name: room.title,
          family_mode_enabled: room.settings.family_mode_enabled === true,
          photo_url: (room.settings.cover_photo_url as string | null | undefined) ?? null,
          flight_date: room.date,
        }),
      );
    return { groups };
  });

  service.route('GET', '/friend-groups/invites/pending', 'user', ({ userId }) => ({
    invites: [...invitations.values()]
      .filter(({ inviteeId }) => inviteeId === userId)
      .map(
        ({ id, room, inviterId }): FriendGroupInvite => ({
          id,
          room_name: room.title,
          inviter_name: world.users.get(inviterId)?.display_name ?? null,
        }),
      ),
  }));

  service.route('POST', '/friend-groups/invites/:id/respond', 'user', ({ userId, params, body }) => {
    // A malformed id becomes NaN and finds nothing. That case, a closed invitation and one meant
    // for somebody else all end in the same 404.
    const invitation = invitations.get(Number(params.id));
    if (invitation?.inviteeId !== userId) throw new Refusal(404, "Cette invitation n'est plus ouverte");
    respond(invitation, flagField(body, 'accept'));
    return {};
  });

  service.route('GET', '/friend-groups/:id', 'user', (call): FriendGroupDetail => {
    const room = groupOf(call);
    const { family_mode_enabled, paused_at } = room.settings;
    // Keeps the order of the room's members and drops ids that no longer have a user.
    const members = [...room.members.keys()].map((id) => world.users.get(id)).filter((user) => user !== undefined);
    return {
      room: {
        name: room.title,
        family_mode_enabled: family_mode_enabled === true,
        paused_at: (paused_at as string | null | undefined) ?? null,
      },
      isCreator: room.created_by === call.userId,
      members: members.map((user) => ({
        ...publicUser(user),
        position_sharing_enabled: sharing.has(placeIn(room, user.id)),
        ...(positions.get(placeIn(room, user.id)) ?? nowhere),
      })),
    };
  });

  service.route('PATCH', '/friend-groups/:id', 'user', (call) => {
    // The left side is evaluated first, so somebody who is not the owner is refused before the
    // name is even read.
    groupOf(call, ownedRoom).title = trimmedField(call.body, 'name', NAME_LENGTH);
    return {};
  });
  service.route('PATCH', '/friend-groups/:id/family-mode', 'user', (call) => {
    groupOf(call, ownedRoom).settings.family_mode_enabled = flagField(call.body, 'enabled');
    return {};
  });
  service.route('PATCH', '/friend-groups/:id/pause', 'user', (call) => {
    const { settings } = groupOf(call, ownedRoom);
    // The pause is stored as the moment it began, with null for a running group. Pausing a paused
    // group moves that moment to now.
    settings.paused_at = flagField(call.body, 'paused') ? new Date(service.now()).toISOString() : null;
    return {};
  });

  service.route('PATCH', '/friend-groups/:id/position-sharing', 'user', (call) => {
    const place = placeIn(groupOf(call), call.userId);
    if (flagField(call.body, 'enabled')) sharing.add(place);
    else {
      sharing.delete(place);
      // Without this, the old position would reappear as soon as the member switched sharing on
      // again.
      positions.delete(place);
    }
    return {};
  });

  service.route('POST', '/friend-groups/:id/help', 'user', (call) => {
    const room = groupOf(call);
    const latitude = numberField(call.body, 'lat', -90, 90);
    const longitude = numberField(call.body, 'lng', -180, 180);
    // The stored position changes only for a member who shares; the location message below goes
    // out either way.
    if (sharing.has(placeIn(room, call.userId))) keepPosition(room, call.userId, latitude, longitude);
    // A call for help reaches a group that is paused, too.
    const place = { type: 'flight' as const, id: room.id };
    talk.postCopy(place, call.userId, { type: 'text', content: '🆘' });
    talk.postCopy(place, call.userId, { type: 'location', metadata: { latitude, longitude } });
    return {};
  });

  service.route('POST', '/friend-groups/:id/members', 'user', (call) => ({
    status: add(groupOf(call, ownedRoom), call.userId, idField(call.body, 'userId')),
  }));

  service.route('DELETE', '/friend-groups/:id/members/:member', 'user', (call) => {
    const member = Number(call.params.member);
    // The owner has to use the leave route, because only that one hands the group on or deletes
    // it.
    if (member === call.userId) throw new Refusal(400, 'Pour partir, quitte le groupe');
    leaveRoom(service, groupOf(call, ownedRoom), member);
    return {};
  });

  service.route('POST', '/friend-groups/:id/leave', 'user', (call) => {
    const room = groupOf(call);
    leaveRoom(service, room, call.userId);
    // Read after leaveRoom has taken the user out, so this is the first of those who remain. With
    // members ana, 3 and ben, ana's leaving makes 3 the heir.
    const [heir] = room.members.keys();
    // The last one out deletes the room. The creator changes only if the one who left was the
    // creator.
    if (heir === undefined) world.rooms.delete(room.id);
    else if (room.created_by === call.userId) room.created_by = heir;
    return {};
  });
}
