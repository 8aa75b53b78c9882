/*
 * Opens two sample salons as soon as it is called and then lists the salons of a user. A salon is
 * an ordinary room with a sector in its settings, so its messages, mutes, archive marks and unread
 * counts are kept in the world under the type 'flight'. The seeding reads the users at once, so
 * the seeded accounts must already be in the world by then.
 */
import type { TradingSalon } from '../../../src/core/api/records/rooms';
import { dayFrom } from '../../days';
import type { Service } from '../../service';
import type { RoomRecord } from '../../world';
import { WITHOUT_ATTACHMENTS } from '../chat/media';
import { openRoom } from '../rooms/rooms';

/**
 * The number of partners is an upper limit on guests. What remains beside title and partners, here
 * the sector and the join code, goes into the room's settings.
 */
const seeded = [
  { title: 'Bois & matériaux Rhône', sector: 'Construction', partners: 6, join_code: 'LUMEN' },
  { title: 'Éclairage professionnel', sector: 'Énergie', partners: 4 },
];

/** A trading salon is a room that belongs to a sector. */
export const isSalon = (room: RoomRecord) => typeof room.settings.sector === 'string';

export function trading(service: Service): void {
  const { world } = service;

  // The first seeded professional account in the map's order owns both salons.
  const [company] = [...world.users.values()].filter(
    ({ account_kind, seeded: isSeeded }) => isSeeded && account_kind === 'pro',
  );
  const people = [...world.users.values()].filter(
    ({ account_kind, seeded: isSeeded }) => isSeeded && account_kind !== 'pro',
  );
  // The slices may overlap: the first salon takes people 0 to 5, the second 4 to 7, so two people
  // can be guests in both. With fewer people the slice is just shorter.
  seeded.forEach(({ title, partners, ...settings }, index) => {
    // Without a professional account there is no owner, and no salon is opened.
    if (!company) return;
    openRoom(service, {
      title,
      date: dayFrom(service.now()),
      context_type: 'friend_group',
      created_by: company.id,
      members: new Map([
        [company.id, 'owner'],
        ...people.slice(index * 4, index * 4 + partners).map(({ id }) => [id, 'guest'] as const),
      ]),
      settings: { ...settings, [WITHOUT_ATTACHMENTS]: true },
    });
  });

  function salonsOf(userId: number): TradingSalon[] {
    return [...world.rooms.values()]
      .filter((room) => isSalon(room) && room.members.has(userId))
      .filter((room) => !world.archived.has(world.placeOf(userId, 'flight', room.id)))
      .map((room) => {
        // Searching from the end gives the last stored message that was not deleted. An empty
        // salon yields undefined, which becomes null in both fields below.
        const last = world.messages.findLast(
          (one) => one.room_type === 'flight' && one.room_id === room.id && !one.deleted_at,
        );
        // Both ids are the room's own. Discovery counts as enabled unless the setting is exactly
        // false, so a room that lacks the setting has it on.
        return {
          salon_id: room.id,
          room_id: room.id,
          name: room.title,
          flight_date: room.date,
          context_type: room.context_type,
          created_at: room.created_at,
          muted: world.muted.has(world.placeOf(userId, 'flight', room.id)),
          unread_count: world.unreadCount(userId, 'flight', room.id),
          sector: String(room.settings.sector),
          discovery_enabled: room.settings.discovery_enabled !== false,
          last_message_content: last?.content ?? null,
          last_message_at: last?.created_at ?? null,
        };
      });
  }

  service.route('GET', '/trading-salons', 'user', ({ userId }) => ({ salons: salonsOf(userId) }));
  service.route('GET', '/admin/mini-apps/trading/salons/mobile', 'admin', ({ userId }) => ({
    salons: salonsOf(userId),
  }));
}
