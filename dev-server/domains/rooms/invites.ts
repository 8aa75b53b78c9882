/*
 * Hands out invitation codes and redeems them, with the map given leading from each code to its
 * room, inviter and remaining uses. Redeeming finds the invite, checks that it is still valid and
 * then takes one of three ways: a follow request for a personal room, a direct conversation for a
 * private invite, or entry into the room. The map lives in memory only; a public code is also
 * written to the room's settings, from which the start fills the map again.
 */
import { randomInt } from 'node:crypto';
import type { InviteRedemption, InviteType, RoomInvite } from '../../../src/core/api/records/rooms';
import { directConversation, enterRoom, memberRoom } from '../../membership';
import { Refusal, type Service } from '../../service';
import type { RoomRecord } from '../../world';
import { askToFollow } from '../people/follow';

const DAY = 24 * 60 * 60 * 1000;
/**
 * Its keys also serve as the list of types a caller may ask for.
 */
const LIFETIME: Record<InviteType, number> = { private: 2 * DAY, room: 7 * DAY, public: 365 * DAY };
/** Without letters and digits that look alike. */
const LETTERS = 'ABCDEFGHJKMNPQRSTUVWXYZ23456789';

/**
 * The added fields stay on the server: the route answers with code, type and expiry only. Infinity
 * in usesLeft means no limit, since taking 1 away leaves it unchanged.
 */
interface Invite extends RoomInvite {
  room: RoomRecord;
  inviterId: number;
  usesLeft: number;
}

/**
 * 31 signs in 8 places make about 850 billion codes. randomInt leaves out its upper bound, so the
 * index stays inside LETTERS.
 */
const newCode = () => Array.from({ length: 8 }, () => LETTERS[randomInt(LETTERS.length)]).join('');

export function invites(service: Service): void {
  const { world } = service;
  const given = new Map<string, Invite>();

  function issue(room: RoomRecord, inviterId: number, type: InviteType, usesLeft: number, code = newCode()): Invite {
    const expires_at = new Date(service.now() + LIFETIME[type]).toISOString();
    const invite = { code, invite_type: type, expires_at, room, inviterId, usesLeft };
    given.set(code, invite);
    return invite;
  }

  /** A room has one public code, for good. */
  function publicInvite(room: RoomRecord, inviterId: number): Invite {
    // Asking again returns the same code, but issue replaces its entry: it runs for another 365
    // days and the latest asker becomes the inviter.
    const code = (room.settings.join_code as string | undefined) ?? newCode();
    room.settings.join_code = code;
    return issue(room, inviterId, 'public', Infinity, code);
  }

  for (const room of world.rooms.values()) {
    // An invite needs an inviter, so a room without a creator is skipped.
    if (room.settings.join_code && room.created_by) publicInvite(room, room.created_by);
  }

  service.route('POST', '/invites', 'user', (call) => {
    const { roomId, type = 'room', maxUses } = call.body;
    // hasOwn looks at the table's own keys only, so an inherited name such as "toString" is
    // refused.
    if (!Object.hasOwn(LIFETIME, type)) throw new Refusal(400, "Type d'invitation inconnu");
    if (maxUses !== undefined && !(Number.isInteger(maxUses) && maxUses > 0))
      throw new Refusal(400, "Nombre d'utilisations invalide");
    const room = memberRoom(service, call, roomId);
    if (room.context_type === 'personal' && room.created_by !== call.userId) {
      throw new Refusal(403, 'Seul son propriétaire invite dans un salon personnel');
    }
    // Without maxUses a private code serves once and a room code without limit. A public code has
    // no limit in any case.
    const invite =
      type === 'public'
        ? publicInvite(room, call.userId)
        : issue(room, call.userId, type, maxUses ?? (type === 'private' ? 1 : Infinity));
    const { code, invite_type, expires_at } = invite;
    return { invite: { code, invite_type, expires_at } };
  });

  service.route('POST', '/invites/:code/redeem', 'user', ({ userId, params }): InviteRedemption => {
    // The code as typed goes first, then in capitals, so "abcd2345" finds "ABCD2345".
    const invite = given.get(params.code!) ?? given.get(params.code!.toUpperCase());
    if (!invite || !world.rooms.has(invite.room.id)) throw new Refusal(404, "Ce code n'existe pas");
    const { room, inviterId } = invite;
    if (Date.parse(invite.expires_at) <= service.now()) throw new Refusal(410, 'Ce code a expiré');
    const asks = invite.invite_type === 'private' || room.context_type === 'personal';
    // Both of these ways tie the user to the inviter, which makes no sense with oneself.
    if (asks && inviterId === userId) throw new Refusal(400, "C'est ton propre code : partage-le");
    // Leaves before the uses are counted, so a follow request uses up nothing.
    if (room.context_type === 'personal') {
      return { type: 'follow_request', status: askToFollow(service, room, inviterId, userId) };
    }

    // Opening a room's code again from inside costs no use. A private code always costs one, as it
    // opens a conversation and membership of the room says nothing about that.
    const isInside = invite.invite_type !== 'private' && room.members.has(userId);
    if (!isInside) {
      if (invite.usesLeft < 1) throw new Refusal(410, 'Ce code a déjà servi');
      invite.usesLeft -= 1;
    }
    if (invite.invite_type === 'private') {
      if (world.areApart(inviterId, userId)) throw new Refusal(403, 'Cette conversation est impossible');
      return { type: 'private', dmRoomId: directConversation(service, inviterId, userId).id, otherUserId: inviterId };
    }
    enterRoom(service, room, userId, 'guest');
    const { id, title: flight_number, date: flight_date, context_type } = room;
    return { type: 'room', room: { id, flight_number, flight_date, context_type } };
  });
}
