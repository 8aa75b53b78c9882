/*
 * Builds dating profiles from a user's id, so the same id gives the same traits on each start.
 * Traits are taken from short lists by an index that wraps round. `matchPercent` stays between 55
 * and 97 and depends on the order of its arguments: (1, 4) gives 55 + 141 % 43 = 67, while (4, 1)
 * gives 68.
 */
import type { DatingProfileRecord } from '../../../../src/core/api/records/dating';

const cities: [name: string, latitude: number, longitude: number][] = [
  ['Paris', 48.8566, 2.3522],
  ['Tel Aviv', 32.0853, 34.7818],
  ['Lyon', 45.764, 4.8357],
  ['Londres', 51.5074, -0.1278],
];

const bios = [
  'Toujours une valise à moitié prête. On partage un café avant l’embarquement ?',
  'Je collectionne les marchés du monde et les recettes de grand-mères.',
  null,
  'Concerts, randonnées, et un chat qui commande à la maison.',
];

const hobbies = ['travel', 'music', 'cinema', 'cooking', 'nature', 'photography', 'yoga', 'tech', 'dance'];
const pick = <Value>(values: readonly Value[], index: number): Value => values[index % values.length]!;

/** How well two people would suit each other, the same at every look. */
export const matchPercent = (one: number, other: number): number => 55 + ((one * 17 + other * 31) % 43);

export function seededProfile(id: number, pictureOf: (index: number) => string): DatingProfileRecord {
  // Ids 1, 4 and 7 become 0, 1 and 2, so neighbours among them differ. Id 4 gets the second city,
  // no photo because it is even, an average of 3.5 + 1 / 2 = 4 and 3 reviews.
  const index = Math.floor(id / 3);
  const [city_label, latitude, longitude] = pick(cities, index);
  const religion = pick(['none', 'jewish', 'muslim', 'christian'] as const, index);
  return {
    gender: pick(['woman', 'man'], index),
    orientation: pick(['hetero', 'bi', 'hetero', 'homo'], index),
    seeking_genders: ['man', 'woman'],
    religion,
    religiosity_level: religion === 'none' ? null : pick(['secular', 'traditional'], index),
    smoker: index % 4 === 3,
    hobbies: [0, 3, 5].map((step) => pick(hobbies, index + step)),
    relationship_intent: pick(['serious', 'casual', 'friendship'] as const, index),
    bio: pick(bios, index),
    dating_photo_url: id % 2 ? pictureOf((id % 8) + 1) : null,
    latitude,
    longitude,
    city_label,
    is_visible: true,
    min_age_pref: 18,
    max_age_pref: 99,
    max_distance_km: 5000,
    avg_rating: index % 3 === 0 ? null : 3.5 + (index % 3) / 2,
    review_count: index % 3 === 0 ? 0 : 2 + index,
  };
}
