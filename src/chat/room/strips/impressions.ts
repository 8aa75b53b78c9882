import type { RoomImpression } from '@/core/api/records/discovery';

/** In the order in which they are offered. */
export const IMPRESSION_CATEGORIES = {
  crowded: '🟠',
  quiet: '🟢',
  long_queue: '⏳',
  delay: '🔴',
  good_vibe: '✨',
  just_arrived: '📍',
} as const;

export type ImpressionCategory = keyof typeof IMPRESSION_CATEGORIES;

interface ImpressionChip {
  category: ImpressionCategory;
  /** How many members said so. */
  count: number;
  latestAt: string;
}

/** One for each thing that was said, the latest first. */
export function impressionChips(impressions: readonly RoomImpression[]): ImpressionChip[] {
  const people = new Map<ImpressionCategory, Set<number>>();
  const latest = new Map<ImpressionCategory, string>();
  for (const { category, user_id, created_at } of impressions) {
    if (!Object.hasOwn(IMPRESSION_CATEGORIES, category)) continue;
    const known = category as ImpressionCategory;
    people.set(known, (people.get(known) ?? new Set()).add(user_id));
    if (created_at > (latest.get(known) ?? '')) latest.set(known, created_at);
  }
  return [...people]
    .map(([category, { size }]) => ({ category, count: size, latestAt: latest.get(category) ?? '' }))
    .sort((one, other) => (one.latestAt < other.latestAt ? 1 : -1));
}
