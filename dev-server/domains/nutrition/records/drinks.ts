/*
 * Suggests drinks from a fixed list and remembers, in memory, which ones each user has chosen.
 * Generating stores a new list of suggestions, reading sends the stored one, and choosing needs a
 * drink that is in it. Whether a drink is chosen is not kept with the suggestion but worked out
 * from the user's set of slugs for each answer.
 */
import type { NaturalDrink } from '../../../../src/nutrition/records/drinks/records';
import { flagField } from '../../../fields';
import { Refusal, type Service } from '../../../service';
import { drinkIdeas } from './drinks.seed';
import { takeTime } from './thinking';

const SUGGESTED = 15;

export function drinks(service: Service): void {
  /** By user: what was suggested last, and what was chosen since ever. */
  const suggested = new Map<number, Omit<NaturalDrink, 'is_selected'>[]>();
  const chosen = new Map<number, Set<string>>();
  const chosenBy = (userId: number) => chosen.get(userId) ?? new Set<string>();
  const sent = (userId: number) => ({
    drinks: (suggested.get(userId) ?? []).map((drink) => ({ ...drink, is_selected: chosenBy(userId).has(drink.slug) })),
  });

  service.route('GET', '/nutrition/drinks', 'user', ({ userId }) => sent(userId));

  service.route('POST', '/nutrition/drinks/generate', 'user', async ({ userId }) => {
    await takeTime(service, 4000);
    const kept = drinkIdeas.filter(({ slug }) => chosenBy(userId).has(slug));
    const last = suggested.get(userId)?.at(-1)?.slug;
    // Carries on after the last drink suggested. With no earlier list findIndex gives -1, so this
    // starts at 0; after the final idea the first slice is empty and the round begins again.
    const next = drinkIdeas.findIndex(({ slug }) => slug === last) + 1;
    const others = [...drinkIdeas.slice(next), ...drinkIdeas.slice(0, next)].filter((idea) => !kept.includes(idea));
    // Chosen drinks go first, so new ideas only fill the places they leave.
    suggested.set(userId, [...kept, ...others].slice(0, SUGGESTED));
    return sent(userId);
  });

  service.route('PATCH', '/nutrition/drinks/:slug/select', 'user', ({ userId, params, body }) => {
    if (!suggested.get(userId)?.some(({ slug }) => slug === params.slug)) throw new Refusal(404, 'Boisson inconnue');
    const all = chosenBy(userId);
    if (flagField(body, 'selected')) all.add(params.slug!);
    else all.delete(params.slug!);
    // A first choice is made in a fresh set that nothing holds yet; without this line it would be
    // lost.
    chosen.set(userId, all);
    return {};
  });
}
