/*
 * Answers how well seeded people suit the caller and records the dating requests sent to them.
 * Both GET routes pass their ids through `wantedIds`, then compute score and intent from the ids
 * alone, so the same pair gets the same answer at each call. The requests live in `asked`, in
 * memory: the POST route fills it and the vignettes read it.
 */
import type { DatingVignette } from '../../../src/core/api/records/dating';
import type { DatingIntent } from '../../../src/core/api/records/people';
import { Refusal, type Call, type Service } from '../../service';

const INTENTS: DatingIntent[] = ['serious', 'casual', 'friendship'];

/** How well people of a room would suit each other; one seeded person in three is looking for somebody. */
export function compatibility(service: Service): void {
  const { world } = service;
  const asked = new Set<string>();

  const isLooking = (id: number) => world.users.get(id)?.seeded === true && id % 3 === 1;
  // Runs from 55 to 97 and needs no storage. For caller 1 and person 4: 17 + 124 = 141, 141 % 43 =
  // 12, so 67.
  const match = (one: number, other: number) => 55 + ((one * 17 + other * 31) % 43);
  const intentOf = (id: number) => INTENTS[Math.floor(id / 3) % INTENTS.length]!;

  const wantedIds = ({ query, userId }: Call) => {
    const ids = (query.get('userIds') ?? '').split(',').map(Number);
    // One bad id refuses the whole list, whereas the caller, people who are not looking and people
    // kept apart are dropped silently below.
    if (!ids.every((id) => Number.isInteger(id) && id > 0)) throw new Refusal(400, 'Le champ « userIds » est requis');
    return ids.filter((id) => id !== userId && isLooking(id) && !world.areApart(userId, id));
  };

  service.route('GET', '/dating/compat-map', 'user', (call) => ({
    compatible: wantedIds(call).map((id) => ({
      userId: id,
      matchPercent: match(call.userId, id),
      relationshipIntent: intentOf(id),
    })),
  }));

  service.route('GET', '/dating/room-vignettes', 'user', (call) => ({
    profiles: wantedIds(call).map((id): DatingVignette => ({
      userId: id,
      datingPhotoUrl: id % 2 ? `/uploads/seed/scene-${(id % 8) + 1}.png` : null,
      relationshipIntent: intentOf(id),
      matchPercent: match(call.userId, id),
      requestStatus: asked.has(`${call.userId}:${id}`) ? 'pending_sent' : 'none',
    })),
  }));

  service.route('POST', '/dating/request', 'user', ({ userId, body }) => {
    const target = body.targetUserId;
    if (!isLooking(target) || world.areApart(userId, target)) throw new Refusal(404, "Ce profil n'est plus visible");
    // The key has a direction: 2 asking 4 stores "2:4", which leaves 4 free to ask 2.
    if (asked.has(`${userId}:${target}`)) throw new Refusal(409, 'Demande déjà envoyée');
    asked.add(`${userId}:${target}`);
    return {};
  });
}
