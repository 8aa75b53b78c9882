/*
 * Searches the food table by words and sends one page of the matches, narrowed on request to one
 * list of the guide drawn from the user's blood tests. The same guide can also be read by itself.
 */
import type { FoodBadgeGuide } from '../../../../src/nutrition/records/foods/records';
import { choiceField, numberField, optional } from '../../../fields';
import type { Service } from '../../../service';
import { bloodTestsOf } from './bloodAnalyses';
import { plain } from './compass';
import { foodTable } from './foodTable.seed';

const LISTS = ['favor', 'moderate', 'avoid'] as const;

function listOf(name: string, guide: Required<FoodBadgeGuide>) {
  const small = name.toLowerCase();
  // The first list that fits wins, in the order of LISTS: a name with a word from both favor and
  // avoid counts as favor.
  return LISTS.find((list) => guide[list].some((word) => small.includes(word.toLowerCase())));
}

export function foods(service: Service): void {
  const tests = bloodTestsOf(service);

  service.route('GET', '/nutrition/foods/guide', 'user', ({ userId }) => ({ guide: tests.foodGuide(userId) }));

  service.route('GET', '/nutrition/foods', 'user', ({ userId, query }) => {
    const words = plain(query.get('q') ?? '').split(/\s+/);
    const filter = optional(choiceField, query, 'filter', LISTS);
    const guide = tests.foodGuide(userId);
    // Words may stand in any order, but all must occur. A filter without a guide finds nothing.
    const found = foodTable.filter(
      ({ name_fr }) =>
        words.every((word) => plain(name_fr).includes(word)) && (!filter || (guide && listOf(name_fr, guide) === filter)),
    );
    const offset = optional(numberField, query, 'offset', 0) ?? 0;
    const limit = optional(numberField, query, 'limit', 1, 100) ?? 30;
    // The total counts all matches, not just this page.
    return { foods: found.slice(offset, offset + limit), total: found.length };
  });
}
