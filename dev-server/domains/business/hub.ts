/*
 * Answers which business rooms a user belongs to and opens the user's own one on request. Both
 * routes read the world's rooms through the same filter, then tell the own room from the others by
 * its creator.
 */
import { dayFrom } from '../../days';
import { Refusal, type Service } from '../../service';
import type { RoomRecord } from '../../world';
import { openRoom } from '../rooms/rooms';

const roomAnswer = (room: RoomRecord) => ({
  id: room.id,
  flightNumber: room.title,
  flightDate: room.date,
  contextType: room.context_type,
});

/** The company's own room, and those of others where it is a member. */
export function hub(service: Service): void {
  const { world } = service;

  // Membership decides, not creation: a room that its creator is no longer a member of does not
  // count.
  const businessRooms = (userId: number) =>
    [...world.rooms.values()].filter((room) => room.context_type === 'business' && room.members.has(userId));

  service.route('GET', '/rooms/business', 'user', ({ userId }) => {
    const rooms = businessRooms(userId);
    const own = rooms.find((room) => room.created_by === userId);
    return {
      own: own ? roomAnswer(own) : null,
      memberOf: rooms
        .filter((room) => room !== own)
        .map((room) => ({ ...roomAnswer(room), creatorUserId: room.created_by })),
    };
  });

  service.route('POST', '/rooms/business', 'user', ({ userId }) => {
    if (!world.admins.has(userId)) throw new Refusal(403, "Ce compte n'est pas professionnel", 'not_pro');
    // An existing room is answered again, so repeating the request does not open a second one.
    const own = businessRooms(userId).find((room) => room.created_by === userId);
    return roomAnswer(
      own ??
        openRoom(service, {
          title: world.users.get(userId)!.display_name,
          date: dayFrom(service.now()),
          context_type: 'business',
          created_by: userId,
          members: new Map([[userId, 'owner']]),
        }),
    );
  });
}
