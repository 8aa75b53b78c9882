/*
 * Answers which foods act on which organs, from seed data that no route changes. Two routes start
 * from the organs (the list, then the foods acting on one of them) and two from the foods (a
 * search, then one food in detail). Wherever impacts are returned they have passed through
 * impactsOf, which turns the seed's tuples into records and adds the organ's emoji and label.
 */
import type { BoussoleFood, BoussoleFoodDetail, BoussoleOrganFood } from '../../../../src/nutrition/records/compass/records';
import { Refusal, type Service } from '../../../service';
import { compassFoods, organs, type CompassFood } from './compass.seed';
import { takeTime } from './thinking';

/** Small letters without accents, as people type them. */
export const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').replace(/œ/gi, 'oe').toLowerCase();

/**
 * The ! relies on the seed: an impact naming a key that is absent from organs would make impactsOf
 * fail when it reads emoji.
 */
const organOf = (key: string) => organs.find((organ) => organ.key === key)!;

/**
 * Reads the tuples by position, so the order here must match the order in the seed.
 */
const impactsOf = ({ impacts }: CompassFood) =>
  impacts.map(([organ, impact, intensity, mechanism_fr, advice_fr, evidence_level, source_fr]) => ({
    organ_key: organ,
    organ_emoji: organOf(organ).emoji,
    organ_label: organOf(organ).label_fr,
    impact,
    intensity,
    mechanism_fr,
    advice_fr,
    evidence_level,
    source_fr,
  }));

export function compass(service: Service): void {
  service.route('GET', '/nutrition/boussole/organs', 'user', () => ({ organs }));

  service.route('GET', '/nutrition/boussole/organs/:key', 'user', ({ params }): { impacts: BoussoleOrganFood[] } => {
    // Without this check an unknown key would give an empty list, just like a known organ that no
    // food acts on.
    if (!organs.some(({ key }) => key === params.key)) throw new Refusal(404, 'Organe inconnu');
    const impacts = compassFoods.flatMap((food) =>
      impactsOf(food)
        .filter(({ organ_key }) => organ_key === params.key)
        .map(({ impact, intensity, mechanism_fr, advice_fr }) => ({
          food_key: food.key,
          food_label: food.label,
          image_emoji: food.emoji,
          impact,
          intensity,
          mechanism_fr,
          advice_fr,
        })),
    );
    return { impacts };
  });

  service.route('GET', '/nutrition/boussole/foods/search', 'user', async ({ query }): Promise<{ foods: BoussoleFood[] }> => {
    await takeTime(service, 1200);
    const wanted = plain(query.get('q') ?? '');
    // Both sides go through plain, so 'oeuf' finds a label with 'Œuf'. An empty or missing q
    // matches every food, since any text includes ''.
    const found = compassFoods.filter((food) => plain(`${food.label} ${food.category}`).includes(wanted));
    return {
      foods: found.map((food) => ({
        key: food.key,
        image_emoji: food.emoji,
        label_fr: food.label,
        category: food.category,
        impacts: impactsOf(food),
      })),
    };
  });

  service.route('GET', '/nutrition/boussole/foods/:key', 'user', ({ params }): BoussoleFoodDetail => {
    const food = compassFoods.find(({ key }) => key === params.key);
    if (!food) throw new Refusal(404, 'Aliment inconnu');
    return {
      food: { image_emoji: food.emoji, label_fr: food.label, description_fr: food.description },
      impacts: impactsOf(food),
    };
  });
}
