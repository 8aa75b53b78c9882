import type { FoodBadgeGuide, FoodCompositionEntry } from './records';

interface FoodBadge {
  emoji: string;
  label: string;
}

/** In their order of precedence. */
export const foodBadges: Record<keyof FoodBadgeGuide, FoodBadge> = {
  favor: { emoji: '💚💚', label: 'Recommandé' },
  moderate: { emoji: '🟡', label: 'Modération' },
  avoid: { emoji: '🔴', label: 'À éviter' },
};

const lists = Object.keys(foodBadges) as (keyof FoodBadgeGuide)[];

/** A food belongs to the first list that has a word found anywhere in its name. */
export function getFoodBadge(
  { name_fr }: Pick<FoodCompositionEntry, 'name_fr'>,
  guide: FoodBadgeGuide | null | undefined,
): FoodBadge | null {
  if (!guide) return null;
  const name = (name_fr ?? '').toLowerCase();
  const list = lists.find((one) => guide[one]?.some((word) => name.includes(word.toLowerCase())));
  return list ? foodBadges[list] : null;
}
