/*
 * Answers requests about rooms: reading one, listing its people and groups, and changing its
 * settings or dates. Reads pass through memberRoom and changes through ownedRoom before anything
 * is returned or stored. Optional settings are kept sparsely on the record, and detailOf fills in
 * the defaults each time it builds an answer. Rooms live in world.rooms, where openRoom puts both
 * the seeds and those that a ticket opens.
 */
import type { RailMember, RoomDetail, RoomGroup } from '../../../src/core/api/records/rooms';
import { isDay } from '../../days';
import { flagField, invalid } from '../../fields';
import { findRoom, memberRoom, ownedRoom } from '../../membership';
import { Refusal, type Call, type Service } from '../../service';
import type { RoomRecord, UserRecord } from '../../world';
import { publicUser } from '../accounts/accounts';
import { roomStatus } from './flights';
import { seedRooms } from './rooms.seed';

const RAIL_LENGTH = 20;
const CAPTION_LENGTH = 200;

/**
 * Title, date and kind have to be given; openRoom has a default for the rest.
 */
type NewRoom = Pick<RoomRecord, 'title' | 'date' | 'context_type'> & Partial<RoomRecord>;

/**
 * The caller's values are spread last, so they replace the defaults, members included. It does not
 * look for a room with the same title and date; a caller who needs them unique calls findRoom
 * first, as the ticket route does.
 */
export function openRoom({ world, now }: Service, room: NewRoom): RoomRecord {
  const opened: RoomRecord = {
    id: world.nextId(),
    end_date: null,
    created_by: null,
    created_at: new Date(now()).toISOString(),
    members: new Map(),
    settings: {},
    ...room,
  };
  world.rooms.set(opened.id, opened);
  return opened;
}

/**
 * Order matters here: defaults come first, then the stored settings, then the fields of the record
 * itself, which no setting can replace. With empty settings discovery_enabled is true; once false
 * is stored, false wins.
 */
function detailOf({ id, date, end_date, context_type, created_by, settings }: RoomRecord): RoomDetail & { id: number } {
  return {
    id,
    is_public: false,
    cover_photo_url: null,
    cover_photo_caption: null,
    members_rail_enabled: true,
    latitude: null,
    longitude: null,
    location_label: null,
    discovery_enabled: true,
    archived_at: null,
    clients_can_post_in_main: false,
    ...settings,
    created_by,
    context_type,
    flight_date: date,
    end_date,
  };
}

/**
 * Null and an empty text both clear the field. Undefined is refused, so callers must first check
 * that the field was sent.
 */
function textOrNull(value: unknown, name: string): string | null {
  if (value !== null && typeof value !== 'string') throw invalid(name);
  return value || null;
}

/**
 * Name and both coordinates change together or not at all. Number.isFinite does not convert, so a
 * latitude sent as the text "48.8" is refused.
 */
function placeOf({ locationLabel, latitude, longitude }: Call['body']): Partial<RoomDetail> {
  if (typeof locationLabel !== 'string' || !Number.isFinite(latitude) || !Number.isFinite(longitude)) {
    throw new Refusal(400, 'Un lieu a un nom et une position');
  }
  return { location_label: locationLabel, latitude, longitude };
}

/**
 * Only the fields that were sent end up in the result, so changing the photo leaves the caption as
 * it was. Sending null clears one of them.
 */
function coverOf(body: Call['body']): Partial<RoomDetail> {
  const cover: Partial<RoomDetail> = {};
  if (body.coverPhotoUrl !== undefined) cover.cover_photo_url = textOrNull(body.coverPhotoUrl, 'coverPhotoUrl');
  // A caption that is too long is cut and not refused: 250 characters are stored as the first 200.
  if (body.coverPhotoCaption !== undefined) {
    cover.cover_photo_caption =
      textOrNull(body.coverPhotoCaption, 'coverPhotoCaption')?.slice(0, CAPTION_LENGTH) ?? null;
  }
  return cover;
}

/** What the creator changes: the last part of the path, and what it makes of the body. */
const changes: Record<string, (body: Call['body'], now: number) => Partial<RoomDetail>> = {
  '/rooms/:id/visibility': (body) => ({ is_public: flagField(body, 'isPublic') }),
  '/rooms/:id/location': placeOf,
  '/rooms/:id/cover-photo': coverOf,
  '/rooms/:id/members-rail': (body) => ({ members_rail_enabled: flagField(body, 'enabled') }),
  '/rooms/:id/archive': (body, now) => ({ archived_at: flagField(body, 'archived') ? new Date(now).toISOString() : null }),
  '/rooms/:id/business-settings': (body) => ({ clients_can_post_in_main: flagField(body, 'clientsCanPostInMain') }),
  '/room-discovery/:id/discovery': (body) => ({ discovery_enabled: flagField(body, 'enabled') }),
};

export function rooms(service: Service): void {
  const { world } = service;
  // Seeds go through openRoom like any new room, so they get the same defaults.
  for (const room of seedRooms(world, service.now())) openRoom(service, room);

  // An id without a user record is dropped, so a list can be shorter than the room's member map.
  // The order of the ids is kept.
  const peopleOf = (ids: Iterable<number>): UserRecord[] =>
    [...ids].map((id) => world.users.get(id)).filter((user) => user !== undefined);
  const roomOf = (call: Call) => memberRoom(service, call, call.params.id);

  /** How many of the user's private messages from this person wait. */
  function unreadFrom(userId: number, otherId: number): number {
    // The first direct conversation that holds both people decides; without one the count is 0.
    for (const { id, type, members } of world.conversations.values()) {
      if (type === 'dm' && members.has(userId) && members.has(otherId)) return world.unreadCount(userId, 'dm', id);
    }
    return 0;
  }

  service.route('GET', '/rooms/:id', 'user', (call) => ({ room: detailOf(roomOf(call)) }));

  service.route('GET', '/rooms/:id/members', 'user', (call) => {
    const { members } = roomOf(call);
    return { members: peopleOf(members.keys()).map((user) => ({ ...publicUser(user), role: members.get(user.id) })) };
  });

  service.route('GET', '/rooms/:id/rail', 'user', (call) => {
    const room = roomOf(call);
    // Most unread comes first. The sort is stable, so people with equal counts stay in the order
    // of the member map.
    const members: RailMember[] = peopleOf(room.members.keys())
      .filter(({ id }) => id !== call.userId)
      .map((user) => ({ ...publicUser(user), unread_count: unreadFrom(call.userId, user.id) }))
      .sort((one, other) => other.unread_count - one.unread_count);
    // Being in the room is not enough to see a group in it; the user must belong to the group as
    // well.
    const groups: RoomGroup[] = [...world.conversations.values()]
      .filter(
        ({ type, parent_room_id, members: some }) =>
          type === 'group' && parent_room_id === room.id && some.has(call.userId),
      )
      .map(({ id, name }) => ({
        id,
        name,
        unread_count: world.unreadCount(call.userId, 'group', id),
        paused_at: null,
      }));
    // The cut comes after the sort, so with 30 other members the 20 with the most unread messages
    // remain. Groups are not cut.
    return { members: members.slice(0, RAIL_LENGTH), groups };
  });

  service.route('GET', '/rooms/:id/known-members', 'user', (call) => {
    // The caller is in this set too, through their own groups, and is taken out below when the
    // members are filtered.
    const friends = new Set(
      [...world.rooms.values()]
        .filter(({ context_type, members }) => context_type === 'friend_group' && members.has(call.userId))
        .flatMap(({ members }) => [...members.keys()]),
    );
    // A direct conversation counts only once it holds a message; having opened it is not enough.
    const spokenWith = new Set(
      [...world.conversations.values()]
        .filter(
          ({ id, type, members }) =>
            type === 'dm' &&
            members.has(call.userId) &&
            world.messages.some((one) => one.room_type === 'dm' && one.room_id === id),
        )
        .flatMap(({ members }) => [...members]),
    );
    // Either link makes somebody known. The membership check also happens here, before any name is
    // returned.
    const known = peopleOf(roomOf(call).members.keys()).filter(
      ({ id }) => id !== call.userId && (friends.has(id) || spokenWith.has(id)),
    );
    return {
      members: known.map((user) => ({
        ...publicUser(user),
        in_friend_group: friends.has(user.id),
        has_dm: spokenWith.has(user.id),
      })),
    };
  });

  service.route('GET', '/rooms/:id/status', 'user', (call) => ({ status: roomStatus(service, roomOf(call)) }));

  // One PATCH route for each entry. The body is read before Object.assign runs, so a refused value
  // leaves the settings untouched, and a valid one is merged with what is there.
  for (const [path, change] of Object.entries(changes)) {
    service.route('PATCH', path, 'user', (call) => {
      const room = ownedRoom(service, call, call.params.id);
      Object.assign(room.settings, change(call.body, service.now()));
      return { room: detailOf(room) };
    });
  }

  service.route('PATCH', '/rooms/:id/date', 'user', (call) => {
    const room = ownedRoom(service, call, call.params.id);
    // Leaving endDate out keeps the current one, while null removes it.
    const { flightDate, endDate = room.end_date } = call.body;
    if (!isDay(flightDate)) throw new Refusal(400, "Cette date n'existe pas");
    // This also covers an end date that was kept: a room ending on 2026-05-03 cannot move to
    // 2026-05-04 unless a new end is sent. Days written as year, month, day compare correctly as
    // text.
    if (endDate !== null && (!isDay(endDate) || endDate < flightDate)) throw new Refusal(400, 'Date de fin invalide');
    const sameName = findRoom(world, room.title, flightDate);
    // Title and date together identify a room for findRoom, so two rooms must not share them.
    // Finding the room itself is fine, for instance when only the end changes.
    if (sameName && sameName !== room) throw new Refusal(409, 'Un autre salon porte déjà ce nom à cette date');
    Object.assign(room, { date: flightDate, end_date: endDate });
    return { room: detailOf(room) };
  });

  service.route('POST', '/rooms/:id/sync-clients-group', 'user', (call) => {
    ownedRoom(service, call, call.params.id);
    return {};
  });
}
