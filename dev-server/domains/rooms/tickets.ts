/*
 * Turns tickets into room membership: posting one finds or opens the room with that title and day,
 * and deleting it leaves the room. Ticket rows are not stored whole but built from the room on
 * each request. Only the personal part is kept, in a map under the same placeOf key that marks a
 * room as muted or archived.
 */
import type { RoomTicket } from '../../../src/core/api/records/rooms';
import { choiceField, trimmedField } from '../../fields';
import { isDay } from '../../days';
import { enterRoom, findRoom, leaveRoom, memberRoom } from '../../membership';
import { Refusal, type Service } from '../../service';
import type { RoomRecord } from '../../world';
import { activeFlight, cityOf, findFlight, flightNumberOf } from './flights';
import { openRoom } from './rooms';

/**
 * The kinds of room a ticket may open. Friend groups and personal rooms are left out, so the route
 * refuses them.
 */
const JOINABLE = ['flight', 'cruise', 'concert', 'sport', 'other'];
const WITHOUT_TICKET = ['friend_group', 'personal'];
/**
 * Only this many characters of the booking reference are kept: 'QX7RT2' becomes 'RT2'.
 */
const REFERENCE_END = 3;

/**
 * What belongs to one traveller and so cannot be read from the shared room.
 */
interface TicketDetails {
  id: number;
  seat: string | null;
  pnr_last_chars: string;
  created_at: string;
}

function optionalText(value: unknown): string | null {
  return typeof value === 'string' && value.trim() ? value.trim() : null;
}

export function tickets(service: Service): void {
  const { world } = service;
  const details = new Map<string, TicketDetails>();

  // Makes the entry on first need, so somebody who came in without a ticket also gets an id that
  // stays the same. It returns the stored object itself, and the POST route relies on that to fill
  // in seat and reference.
  function detailsOf(userId: number, room: RoomRecord): TicketDetails {
    // The word 'flight' stands for every kind of room in these keys and in unread counts, not only
    // for flights. Using context_type here would miss the stored entries.
    const place = world.placeOf(userId, 'flight', room.id);
    const known = details.get(place);
    if (known) return known;
    const created_at = world.joinedAt.get(place) ?? room.created_at;
    const ticket = { id: world.nextId(), seat: null, pnr_last_chars: '', created_at };
    details.set(place, ticket);
    return ticket;
  }

  function rowOf(userId: number, room: RoomRecord): RoomTicket {
    const place = world.placeOf(userId, 'flight', room.id);
    // Only a flight's title is a flight number, so other rooms get null for both cities.
    const flight = room.context_type === 'flight' ? findFlight(room.title) : undefined;
    return {
      ...detailsOf(userId, room),
      room_id: room.id,
      flight_number: room.title,
      flight_date: room.date,
      end_date: room.end_date,
      context_type: room.context_type,
      unread_count: world.unreadCount(userId, 'flight', room.id),
      created_by: room.created_by,
      muted: world.muted.has(place),
      departure_city: flight ? cityOf(flight.from) : null,
      arrival_city: flight ? cityOf(flight.to) : null,
    };
  }

  service.route('GET', '/tickets', 'user', ({ userId, query }) => {
    const archived = query.get('archived') === 'true';
    const lastWords = new Map<number, string>();
    // Later messages overwrite earlier ones, which leaves the last one in list order for each
    // room.
    for (const { room_type, room_id, created_at } of world.messages)
      if (room_type === 'flight') lastWords.set(room_id, created_at);
    // A ticket ranks by its last message or its own creation, whichever is later. A quiet room
    // therefore keeps its place by creation date.
    const latest = ({ room_id, created_at }: RoomTicket) => {
      const words = lastWords.get(room_id) ?? '';
      return words > created_at ? words : created_at;
    };
    // Groups of friends, personal feeds and salons have lists of their own, except once they are put away.
    const rows = [...world.rooms.values()]
      .filter((room) => room.members.has(userId) && (archived || !WITHOUT_TICKET.includes(room.context_type)))
      .filter((room) => world.archived.has(world.placeOf(userId, 'flight', room.id)) === archived)
      .map((room) => rowOf(userId, room));
    return { tickets: rows.sort((one, other) => latest(other).localeCompare(latest(one))) };
  });

  service.route('GET', '/tickets/active-flights', 'user', ({ query }) => {
    const date = query.get('date');
    if (!isDay(date)) throw new Refusal(400, 'Date invalide');
    // Rooms that everybody has left do not count, and a title that matches no known flight is
    // dropped.
    const flights = [...world.rooms.values()]
      .filter((room) => room.context_type === 'flight' && room.date === date && room.members.size > 0)
      .map((room) => findFlight(room.title))
      .filter((flight) => flight !== undefined);
    return { flights: flights.map(activeFlight) };
  });

  // Each check runs before a room is opened or entered, so a refused ticket leaves nothing behind.
  service.route('POST', '/tickets', 'user', ({ userId, body }) => {
    const contextType = choiceField(body, 'contextType', JOINABLE);
    const typed = trimmedField(body, 'flightNumber');
    const reference = trimmedField(body, 'pnr');
    const { flightDate, endDate = null } = body;
    if (!isDay(flightDate)) throw new Refusal(400, "Cette date n'existe pas");
    if (endDate !== null && (!isDay(endDate) || endDate < flightDate)) throw new Refusal(400, 'Date de fin invalide');

    // Rooms are matched by title, so 'Carmen' and 'CARMEN' must come out the same.
    const title = contextType === 'flight' ? flightNumberOf(typed) : typed.toUpperCase();
    if (contextType === 'flight' && !findFlight(title)) throw new Refusal(404, `Aucun vol ${title} à cette date`);

    const travellers = [userId];
    if (body.friendGroupId !== undefined) {
      const friends = world.rooms.get(Number(body.friendGroupId));
      // An unknown group and a group of other people get the same answer.
      if (friends?.context_type !== 'friend_group' || !friends.members.has(userId)) {
        throw new Refusal(403, 'Tu ne fais pas partie de ce groupe');
      }
      // The sender is already in the list and is filtered out, so nobody enters twice.
      travellers.push(...[...friends.members.keys()].filter((id) => id !== userId));
    }

    const known = findRoom(world, title, flightDate);
    // An existing room is open if the kind matches and, for 'other', if it is public. A current
    // member gets past the refusal below either way, so the creator of a private event can post
    // again.
    const isOpen = known && known.context_type === contextType && (contextType !== 'other' || known.settings.is_public);
    if (known && !isOpen && !known.members.has(userId)) throw new Refusal(403, 'Ce salon est privé', 'ROOM_PRIVATE');
    // If the room exists, the end date, place and visibility in the body are ignored. Only an
    // 'other' room gets a creator.
    const room =
      known ??
      openRoom(service, {
        title,
        date: flightDate,
        end_date: endDate,
        context_type: contextType,
        created_by: contextType === 'other' ? userId : null,
        settings: {
          is_public: body.isPublic === true,
          location_label: optionalText(body.locationLabel),
          latitude: typeof body.latitude === 'number' ? body.latitude : null,
          longitude: typeof body.longitude === 'number' ? body.longitude : null,
          event_type: optionalText(body.eventType),
        },
      });
    for (const traveller of travellers) enterRoom(service, room, traveller, 'passenger');
    // Seat and reference go to the sender alone; friends who came along start with empty details.
    // Posting again replaces both values, so leaving out the seat clears it.
    Object.assign(detailsOf(userId, room), {
      seat: optionalText(body.seat),
      pnr_last_chars: reference.slice(-REFERENCE_END),
    });
    return { room: { id: room.id, flightNumber: room.title, flightDate: room.date, endDate: room.end_date } };
  });

  service.route('DELETE', '/tickets/room/:id', 'user', (call) => {
    const room = memberRoom(service, call, call.params.id);
    leaveRoom(service, room, call.userId);
    // With the entry gone, a later ticket for the same room gets a new id.
    details.delete(world.placeOf(call.userId, 'flight', room.id));
    return {};
  });
}
