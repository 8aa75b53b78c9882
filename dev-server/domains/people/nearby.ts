/*
 * Remembers who wants to be discovered and where they last were, and answers who is close to a
 * given point. The switch decides whether a sent position is stored at all, and turning it off
 * erases the stored one. A search measures from the coordinates in its own query to the recent
 * places, adds seeded people in a lively service, then filters and sorts by distance.
 */
import type { NearbyPerson } from '../../../src/core/api/records/discovery';
import { distanceKm } from '../../distance';
import { flagField, numberField } from '../../fields';
import type { Call, Service } from '../../service';

const HOUR = 60 * 60 * 1000;
/** How far from the asking user the seeded people walk about. */
const SEEDED_DISTANCES_KM = [0.045, 0.12, 0.18];

interface Place {
  latitude: number;
  longitude: number;
  at: number;
}

/** Who agreed to be seen finds those who did too, if the two have met somewhere before. */
export function nearby(service: Service): void {
  const { world } = service;
  const visible = new Set<number>();
  // Only users in visible get an entry; a new position replaces the last.
  const places = new Map<number, Place>();

  // Sharing any room or private conversation counts, whichever way round the two are given.
  const haveMet = (one: number, other: number) =>
    [...world.rooms.values(), ...world.conversations.values()].some(
      ({ members }) => members.has(one) && members.has(other),
    );
  const placeIn = ({ query, body }: Call, source: 'query' | 'body') => {
    const fields = source === 'query' ? query : body;
    return {
      latitude: numberField(fields, 'lat', -90, 90),
      longitude: numberField(fields, 'lng', -180, 180),
      at: service.now(),
    };
  };

  service.route('GET', '/discovery/me', 'user', ({ userId }) => ({ enabled: visible.has(userId) }));
  service.route('PATCH', '/discovery/me', 'user', ({ userId, body }) => {
    if (flagField(body, 'enabled')) visible.add(userId);
    else {
      visible.delete(userId);
      places.delete(userId);
    }
    return { enabled: visible.has(userId) };
  });

  service.route('PATCH', '/discovery/position', 'user', (call) => {
    // A position from somebody who is not visible is dropped, yet the answer is the same.
    if (visible.has(call.userId)) places.set(call.userId, placeIn(call, 'body'));
    return {};
  });

  service.route('GET', '/discovery/nearby', 'user', (call) => {
    const here = placeIn(call, 'query');
    const radius = numberField(call.query, 'radiusKm', 0);
    const distances = new Map<number, number>();
    for (const [id, { latitude, longitude, at }] of places) {
      // A place 59 minutes old still counts; one exactly an hour old does not.
      if (here.at - at < HOUR) distances.set(id, distanceKm(here.latitude, here.longitude, latitude, longitude));
    }
    if (service.lively) {
      const met = [...world.users.values()].filter(({ id, seeded }) => seeded && haveMet(id, call.userId));
      // The first three seeded acquaintances get the fixed distances, replacing any measured one;
      // with fewer than three, the check on met[index] skips the rest. A radius of 0.1 km then
      // keeps only the one at 0.045.
      SEEDED_DISTANCES_KM.forEach((distance, index) => met[index] && distances.set(met[index].id, distance));
    }
    // The asking user's own stored place is among the distances, hence the comparison of ids.
    const people: NearbyPerson[] = [...distances]
      .filter(([id, distance]) => id !== call.userId && distance <= radius && haveMet(id, call.userId))
      .filter(([id]) => !world.areApart(id, call.userId))
      .sort(([, one], [, other]) => one - other)
      .map(([id, distance]) => {
        const { display_name, avatar_url } = world.users.get(id)!;
        // Rounded to whole metres: 0.12345 km becomes 0.123.
        return { id, displayName: display_name, avatarUrl: avatar_url ?? null, distanceKm: Math.round(distance * 1000) / 1000 };
      });
    return { people };
  });
}
