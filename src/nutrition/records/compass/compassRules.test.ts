/*
 * Pins down how deficiencies turn into priority organs and how impacts are sorted into groups,
 * including input that matches nothing.
 */
import { foodsByImpact, organsByImpact, priorityOrgans } from './compassRules';

// "iron" gives four organs and "vitd" adds three; "immunite" is in both but appears once, at its
// first place. "constructor" exists on every plain object, so it checks that inherited names are
// not taken for deficiencies. A missing list and a bare string both give no organs.
test.each([
  [['iron', 'vitd'], ['energie', 'coeur', 'immunite', 'cerveau', 'articulations', 'yeux', 'muscles']],
  [['vitc', 'selenium', 'constructor'], []],
  [undefined, []],
  ['iron', []],
])('%j puts first %j', (declared, organs) => {
  // Spreading the set into an array makes the comparison cover the order too.
  expect([...priorityOrgans(declared)]).toEqual(organs);
});

test('impacts fall into their groups, unknown ones into none', () => {
  const organ = { organ_emoji: '', organ_label: '', intensity: 'fort' };
  // "neutre" belongs to no group and has to vanish from both results below.
  const impacts = ['négatif', 'conditionnel', 'neutre', 'positif'].map((impact) => ({ ...organ, organ_key: impact, impact }));
  // Inside a group the order of the input stays, so "conditionnel" comes before "positif" here.
  expect(organsByImpact({ impacts }).map(({ organs }) => organs.map(({ impact }) => impact))).toEqual([
    ['conditionnel', 'positif'],
    ['négatif'],
  ]);
  expect(organsByImpact({})).toEqual([]);
  // The slice below leaves "conditionnel" and "neutre", so one section remains and the empty ones
  // are dropped.
  const foods = impacts.map(({ impact }) => ({ impact, intensity: '', food_key: '', food_label: '', image_emoji: '', mechanism_fr: '' }));
  expect(foodsByImpact(foods.slice(1, 3)).map(({ title }) => title)).toEqual(['Consommer avec prudence']);
});
