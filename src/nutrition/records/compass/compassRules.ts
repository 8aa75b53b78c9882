import type { BoussoleFood, BoussoleOrganFood } from './records';

/** The organs that a declared deficiency puts first. */
const DEFICIENCY_ORGANS: Record<string, string[]> = {
  iron: ['energie', 'coeur', 'immunite', 'cerveau'],
  calcium: ['articulations'],
  magnesium: ['muscles', 'cerveau', 'coeur', 'sommeil'],
  vitd: ['articulations', 'immunite', 'yeux', 'muscles'],
  vitb12: ['cerveau', 'energie', 'coeur'],
  zinc: ['immunite', 'peau'],
  potassium: ['coeur', 'muscles', 'reins'],
  vitb6: ['cerveau', 'energie', 'immunite'],
  folates: ['cerveau', 'energie'],
};

/** Takes the declaration as it comes: anything but a list marks no organ. */
export function priorityOrgans(declared: unknown): Set<string> {
  const keys = Array.isArray(declared) ? (declared as string[]) : [];
  return new Set(keys.flatMap((key) => (Object.hasOwn(DEFICIENCY_ORGANS, key) ? DEFICIENCY_ORGANS[key]! : [])));
}

const organSections = [
  { impact: 'positif', title: 'Aliments bénéfiques', emoji: '✅' },
  { impact: 'conditionnel', title: 'Consommer avec prudence', emoji: '⚠️' },
  { impact: 'négatif', title: 'À limiter pour cet organe', emoji: '⛔' },
];

/** The foods of an organ by what they do to it; no section without foods. */
export const foodsByImpact = (foods: readonly BoussoleOrganFood[]) =>
  organSections
    .map((section) => ({ ...section, foods: foods.filter(({ impact }) => impact === section.impact) }))
    .filter(({ foods: found }) => found.length > 0);

const foodGroups = [
  { title: '✅ Bénéfique pour', isGood: true, impacts: ['positif', 'conditionnel'] },
  { title: '⛔ À limiter pour', isGood: false, impacts: ['négatif'] },
];

/** The organs that a food touches, the good first. */
export const organsByImpact = ({ impacts = [] }: Pick<BoussoleFood, 'impacts'>) =>
  foodGroups
    .map(({ impacts: wanted, ...group }) => ({ ...group, organs: impacts.filter(({ impact }) => wanted.includes(impact)) }))
    .filter(({ organs }) => organs.length > 0);

export const intensityDots = (intensity: string): string =>
  intensity === 'fort' ? '●●●' : intensity === 'modéré' ? '●●○' : '●○○';
