/*
 * Keeps the lifts that members of a room offer or look for in one array for all rooms, filtered by
 * room when read. The start adds examples, and the routes then list, add and mark interest. Who is
 * interested is kept as a set of user ids, of which a caller learns only whether they are in it.
 */
import type { RideOffer } from '../../../src/core/api/records/discovery';
import { choiceField, numberField, optional, trimmedField } from '../../fields';
import { memberRoom } from '../../membership';
import { Refusal, type Service } from '../../service';

/**
 * The two fields left out are worked out at reading: the name can change, and interest depends on
 * who asks.
 */
interface Ride extends Omit<RideOffer, 'driver_name' | 'i_am_interested'> {
  roomId: number;
  authorId: number;
  interested: Set<number>;
}

const seeded = [
  { offer_type: 'offer', seats_available: 3, meeting_point_label: 'Porte de Bagnolet, devant le métro', suggested_contribution: '5 €' },
  { offer_type: 'request', seats_available: 1, meeting_point_label: 'Gare de Lyon, sortie 2', suggested_contribution: null },
];

/** Members of a room who take each other along. */
export function rides(service: Service): void {
  const { world } = service;
  const all: Ride[] = [];

  for (const room of world.rooms.values()) {
    const drivers = [...room.members.keys()].filter((id) => world.users.get(id)?.seeded);
    // Rooms without a latitude get no examples.
    if (typeof room.settings.latitude !== 'number') continue;
    seeded.forEach((ride, index) => {
      const authorId = drivers[index];
      // The first seeded member offers a ride and the second asks for one; a room with a single
      // seeded member gets only the offer.
      if (authorId !== undefined) {
        all.push({ ...ride, id: world.nextId(), roomId: room.id, authorId, interested: new Set() });
      }
    });
  }

  service.route('GET', '/room-discovery/:id/ride-offers', 'user', (call) => {
    const room = memberRoom(service, call, call.params.id);
    // The name is looked up on each request; if the user is gone, "#12" stands for author 12.
    const rideOffers: RideOffer[] = all
      .filter(({ roomId }) => roomId === room.id)
      .map(({ id, offer_type, seats_available, meeting_point_label, suggested_contribution, authorId, interested }) => ({
        id,
        offer_type,
        seats_available,
        meeting_point_label,
        suggested_contribution,
        driver_name: world.users.get(authorId)?.display_name ?? `#${authorId}`,
        i_am_interested: interested.has(call.userId),
      }));
    return { rideOffers };
  });

  service.route('POST', '/room-discovery/:id/ride-offers', 'user', (call) => {
    const room = memberRoom(service, call, call.params.id);
    // The fields are checked while the object is being built, before push runs, so a refused
    // request adds no ride.
    all.push({
      id: world.nextId(),
      roomId: room.id,
      authorId: call.userId,
      interested: new Set(),
      offer_type: choiceField(call.body, 'offerType', ['offer', 'request']),
      seats_available: numberField(call.body, 'seatsAvailable', 1, 60),
      meeting_point_label: trimmedField(call.body, 'meetingPointLabel', 200),
      suggested_contribution: optional(trimmedField, call.body, 'suggestedContribution', 100),
    });
    return {};
  });

  service.route('POST', '/room-discovery/ride-offers/:id/interest', 'user', (call) => {
    const ride = all.find(({ id }) => id === Number(call.params.id));
    if (!ride) throw new Refusal(404, "Ce trajet n'existe plus");
    // The path names only the ride, so the room to check comes from the ride itself and can be
    // known only after it is found.
    memberRoom(service, call, ride.roomId);
    // Saying it twice changes nothing, as a set holds each id once.
    ride.interested.add(call.userId);
    return {};
  });
}
