/*
 * Keeps what members say of a place for three hours, room by room. Everything is written through
 * tell: the examples at the start, the timer of a lively service and the route for posting. It
 * clears old entries of the room it writes to, and reading filters once more, since a room where
 * nobody speaks is not cleared.
 */
import type { RoomImpression } from '../../../src/core/api/records/discovery';
import { choiceField, numberField } from '../../fields';
import { memberRoom } from '../../membership';
import type { Service } from '../../service';

const MINUTE = 60_000;
const LIFETIME = 180 * MINUTE;
const CATEGORIES = ['crowded', 'quiet', 'long_queue', 'delay', 'good_vibe', 'just_arrived'] as const;

/** Which member felt what, and how many minutes ago. */
type Felt = [member: number, category: (typeof CATEGORIES)[number], ago: number];
/**
 * The first number is a position among the room's members, not a user id. The oldest come first,
 * so each room's list starts in order of time.
 */
const felt: Felt[] = [
  [0, 'good_vibe', 95],
  [1, 'long_queue', 64],
  [2, 'crowded', 41],
  [3, 'crowded', 22],
  [0, 'just_arrived', 12],
  [1, 'crowded', 6],
];

/** What it is like on the spot, told by those who are there. */
export function impressions(service: Service): void {
  const { world, now } = service;
  const told = new Map<number, RoomImpression[]>();
  const at = (time: number) => new Date(time).toISOString();

  function tell(roomId: number, userId: number, category: string, time = now()): RoomImpression {
    const impression = { category, user_id: userId, created_at: at(time) };
    // These ISO texts are all UTC and of equal length, so comparing them as text compares the
    // times.
    const recent = (told.get(roomId) ?? []).filter(({ created_at }) => created_at >= at(now() - LIFETIME));
    told.set(roomId, [...recent, impression]);
    return impression;
  }

  function letFeel([member, category]: Felt, time?: number): void {
    for (const { id, members } of world.rooms.values()) {
      const person = [...members.keys()][member];
      // Only seeded people are made to speak; where the position is empty or held by someone else,
      // the room is passed over.
      if (person !== undefined && world.users.get(person)?.seeded) tell(id, person, category, time);
    }
  }
  for (const one of felt) letFeel(one, now() - one[2] * MINUTE);
  const goOn = (turn: number) => {
    letFeel(felt[turn % felt.length]!);
    // Each turn books the next, and the remainder starts the six entries over after 42 minutes.
    service.later(7 * MINUTE, () => goOn(turn + 1));
  };
  if (service.lively) service.later(MINUTE, () => goOn(0));

  service.route('GET', '/room-discovery/:id/impressions', 'user', (call) => {
    const room = memberRoom(service, call, call.params.id);
    const since = at(now() - LIFETIME);
    return { impressions: (told.get(room.id) ?? []).filter(({ created_at }) => created_at >= since) };
  });

  service.route('POST', '/room-discovery/:id/impressions', 'user', (call) => {
    const room = memberRoom(service, call, call.params.id);
    const category = choiceField(call.body, 'category', CATEGORIES);
    // The position must be within range but is not kept with the impression.
    numberField(call.body, 'lat', -90, 90);
    numberField(call.body, 'lng', -180, 180);
    return { impression: tell(room.id, call.userId, category) };
  });
}
