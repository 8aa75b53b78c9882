/*
 * Lets a user find rooms nearby and get in, at once if the room is public or otherwise by asking
 * its members. Open requests are kept in one map, and an entry there means undecided: approve
 * removes it when the user is let in, a decline removes it straight away. foundRoom guards the
 * ways in and decidable the decisions, while enterRoom does the joining for both.
 */
import type { NearbyRoom, RoomJoinRequest } from '../../../src/core/api/records/discovery';
import { numberField } from '../../fields';
import { distanceKm } from '../../distance';
import { enterRoom } from '../../membership';
import { Refusal, type Call, type Service } from '../../service';
import type { RoomRecord } from '../../world';

const APPROVALS_NEEDED = 2;

interface JoinRequest {
  id: number;
  room: RoomRecord;
  requesterId: number;
  /**
   * Ids of the members who said yes; one who approves twice counts once.
   */
  approvals: Set<number>;
}

export function roomDiscovery(service: Service): void {
  const { world } = service;
  const requests = new Map<number, JoinRequest>();

  function foundRoom({ params }: Call): RoomRecord {
    const room = world.rooms.get(Number(params.id));
    // A hidden room gives the same answer as a missing one. Only an explicit false hides it; a
    // room without the setting can be found.
    if (!room || room.settings.discovery_enabled === false) throw new Refusal(404, "Ce salon n'existe pas");
    return room;
  }

  service.route('GET', '/room-discovery/nearby', 'user', (call) => {
    const lat = numberField(call.query, 'lat');
    const lng = numberField(call.query, 'lng');
    const radius = numberField(call.query, 'radiusKm', 0);
    const day = call.query.get('futureDate');
    const rooms: NearbyRoom[] = [];
    for (const { id, settings, members, context_type, date, end_date } of world.rooms.values()) {
      const { latitude, longitude } = settings;
      if (typeof latitude !== 'number' || typeof longitude !== 'number') continue;
      if (members.has(call.userId) || settings.discovery_enabled === false) continue;
      // Days are compared as text, year first, and both ends count: a gathering of three days is
      // found on each of them. Without an end date it lasts the one day.
      if (day && (day < date || day > (end_date ?? date))) continue;
      const distance = distanceKm(lat, lng, latitude, longitude);
      // The exact distance is compared and rounding comes after: with a radius of 5, a room at
      // 5.04 km is left out although it would read 5.
      if (distance > radius) continue;
      rooms.push({
        roomId: id,
        contextType: context_type,
        locationLabel: (settings.location_label as string | null) ?? null,
        isPublic: settings.is_public === true,
        distanceKm: Math.round(distance * 10) / 10,
      });
    }
    return { rooms: rooms.sort((one, other) => one.distanceKm - other.distanceKm) };
  });

  service.route('POST', '/room-discovery/:id/join-public', 'user', (call) => {
    const room = foundRoom(call);
    // Anything but true counts as private, also a missing setting.
    if (room.settings.is_public !== true) throw new Refusal(403, 'Ce salon est privé', 'ROOM_PRIVATE');
    enterRoom(service, room, call.userId, 'guest');
    return { roomId: room.id, flightNumber: room.title, flightDate: room.date, contextType: room.context_type };
  });

  function approve(request: JoinRequest, memberId: number): void {
    request.approvals.add(memberId);
    const { room, requesterId, approvals } = request;
    // A room with one member needs one approval, since two could never be reached; from two
    // members on it is two. The creator's word alone is enough.
    const enough = Math.min(APPROVALS_NEEDED, room.members.size);
    if (memberId !== room.created_by && approvals.size < enough) return;
    enterRoom(service, room, requesterId, 'guest');
    // Closes the request, so that later approvals and waiting timers no longer find it.
    requests.delete(request.id);
  }

  service.route('POST', '/room-discovery/:id/join-request', 'user', (call) => {
    const room = foundRoom(call);
    if (room.members.has(call.userId)) throw new Refusal(409, 'Tu fais déjà partie de ce salon');
    // Asking again succeeds quietly and keeps the first request with the approvals it already has.
    for (const { room: asked, requesterId } of requests.values())
      if (asked === room && requesterId === call.userId) return {};
    const request = { id: world.nextId(), room, requesterId: call.userId, approvals: new Set<number>() };
    requests.set(request.id, request);
    if (service.lively) {
      // Up to two seeded members answer in a lively service, the first after 4 seconds and the
      // second after 8.
      const hosts = [...room.members.keys()].filter((id) => world.users.get(id)?.seeded).slice(0, APPROVALS_NEEDED);
      hosts.forEach((id, index) =>
        service.later(4000 * (index + 1), () => requests.has(request.id) && approve(request, id)),
      );
    }
    return {};
  });

  service.route('GET', '/room-discovery/join-requests/pending', 'user', ({ userId }) => {
    // Covers all rooms the user is in, including requests they have approved that still need
    // another voice.
    const open: RoomJoinRequest[] = [...requests.values()]
      .filter(({ room }) => room.members.has(userId))
      .map(({ id, room, requesterId, approvals }) => ({
        id,
        requester_id: requesterId,
        requester_name: world.users.get(requesterId)?.display_name ?? null,
        requester_avatar_url: world.users.get(requesterId)?.avatar_url ?? null,
        room_context_type: room.context_type,
        room_location_label: (room.settings.location_label as string | null) ?? null,
        approvals_count: approvals.size,
        approved_by_me: approvals.has(userId),
      }));
    return { requests: open };
  });

  function decidable({ userId, params }: Call): JoinRequest {
    const request = requests.get(Number(params.id));
    if (!request) throw new Refusal(404, "Cette demande n'est plus ouverte");
    // Membership is checked at the moment of deciding, so someone who has left the room can no
    // longer decide.
    if (!request.room.members.has(userId)) throw new Refusal(403, 'Cette demande ne te concerne pas');
    return request;
  }

  service.route('POST', '/room-discovery/join-requests/:id/approve', 'user', (call) => {
    approve(decidable(call), call.userId);
    return {};
  });
  service.route('POST', '/room-discovery/join-requests/:id/decline', 'user', (call) => {
    // One member's no is enough, whatever approvals there are. As the entry is gone, the same user
    // may ask anew.
    requests.delete(decidable(call).id);
    return {};
  });
}
