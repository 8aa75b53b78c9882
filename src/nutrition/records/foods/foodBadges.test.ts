import type { FoodBadgeGuide } from './records';
import { getFoodBadge } from './foodBadges';

const guide: FoodBadgeGuide = { favor: ['Pomme'], moderate: ['pain', 'tarte'], avoid: ['sucre', 'pate'] };

test.each([
  ['Compote de pomme', guide, 'Recommandé'],
  ['POMME au sucre', guide, 'Recommandé'],
  ['Tarte au sucre', guide, 'Modération'],
  ['Pâte à tartiner', guide, undefined],
  ['Sucre blanc', guide, 'À éviter'],
  ['Riz', { favor: [''] }, 'Recommandé'],
  ['Riz', { avoid: ['riz'] }, 'À éviter'],
  ['Riz', null, undefined],
])('%s', (name_fr, words, label) => {
  expect(getFoodBadge({ name_fr }, words)?.label).toBe(label);
});
