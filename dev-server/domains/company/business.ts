/*
 * Lets a pro account find or open its business room and protects its workspace with a backup
 * password. Rooms live in the shared world, whereas password hashes sit in a map created with the
 * service and last only as long as it does. The password routes depend on each other: status tells
 * whether one is set, setting it stores the hash, and confirming compares against that hash.
 */
import { textField } from '../../fields';
import { dayFrom } from '../../days';
import { hashPassword, passwordFits } from '../../passwords';
import { Refusal, type Service } from '../../service';
import type { RoomRecord } from '../../world';
import { openRoom } from '../rooms/rooms';

const MIN_PASSWORD_LENGTH = 8;

const roomAnswer = (room: RoomRecord) => ({
  id: room.id,
  flightNumber: room.title,
  flightDate: room.date,
  contextType: room.context_type,
});

/** The business room of a pro account and the lock of its workspace. */
export function business(service: Service): void {
  const { world } = service;
  /** Hash of the backup password, by user id. */
  const backupPasswords = new Map<number, string>();

  const businessRooms = (userId: number) =>
    [...world.rooms.values()].filter((room) => room.context_type === 'business' && room.members.has(userId));

  service.route('GET', '/rooms/business', 'user', ({ userId }) => {
    const rooms = businessRooms(userId);
    // A user is both member and creator of their own room, so it is picked out here and left out
    // of memberOf below.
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
    // Looking for an existing room first makes the request repeatable: a second call returns the
    // same room instead of opening another.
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

  service.route('GET', '/admin/mini-apps/erp/security/status', 'admin', ({ userId }) => ({
    hasPassword: backupPasswords.has(userId),
  }));

  service.route('POST', '/admin/mini-apps/erp/security/password', 'admin', async ({ userId, body }) => {
    const password = textField(body, 'password');
    if (password.length < MIN_PASSWORD_LENGTH) throw new Refusal(400, 'Mot de passe trop court');
    const held = backupPasswords.get(userId);
    // The first password needs no proof. Once one is held, the current one must be given, and the
    // two error codes let the client tell a missing one from a wrong one.
    if (held) {
      if (!body.currentPassword) throw new Refusal(400, 'Mot de passe actuel requis', 'current_password_required');
      if (!(await passwordFits(String(body.currentPassword), held))) {
        throw new Refusal(403, 'Mot de passe actuel incorrect', 'current_password_invalid');
      }
    }
    // Reached only after the checks above, so a failed attempt leaves the earlier hash in force.
    backupPasswords.set(userId, await hashPassword(password));
    return {};
  });

  service.route('POST', '/admin/mini-apps/erp/security/confirm-password', 'admin', async ({ userId, body }) => {
    const fits = await passwordFits(textField(body, 'password'), backupPasswords.get(userId) ?? null);
    if (!fits) throw new Refusal(403, 'Mot de passe incorrect', 'password_invalid');
    return {};
  });
}
