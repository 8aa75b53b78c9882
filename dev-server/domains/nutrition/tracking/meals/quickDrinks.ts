/*
 * Logs drinks glass by glass, moves the user's croquettes with each one and lets other code add
 * the calories to a day. The table of kinds drives all of it: a drink is checked against it before
 * it is stored, which is why later lookups can do without a check. Deleting a glass takes back
 * what logging it gave.
 */
import { dayField, trimmedField } from '../../../../fields';
import { OwnedRecords } from '../../../../ownedRecords';
import { perService } from '../../../../perService';
import { Refusal, type Service } from '../../../../service';
import { rewardCroquettes } from '../croquettes';

/**
 * Points and calories are not stored with the glass but looked up when needed, so changing the
 * table also changes what older glasses count for.
 */
interface Glass {
  id: number;
  drink_type: string;
  log_date: string;
}

/**
 * Centilitres for each entry; three glasses of water make a total of 75.
 */
const GLASS_CL = 25;
/** What a glass earns or costs, and its calories. */
const kinds = new Map(
  Object.entries({
    water: { points: 1, calories: 0 },
    soda: { points: -2, calories: 104 },
    coffee: { points: 1, calories: 5 },
    cafe_lait: { points: 0, calories: 100 },
    tea: { points: 1, calories: 2 },
    detox: { points: 3, calories: 0 },
    alcool: { points: -5, calories: 180 },
    biere: { points: -3, calories: 110 },
    vin: { points: -3, calories: 85 },
  }),
);

const glassesOf = perService((service) => new OwnedRecords<Glass>(service));

export const drunkCalories = (service: Service, userId: number, day: string): number =>
  glassesOf(service)
    .of(userId)
    .reduce((sum, { drink_type, log_date }) => sum + (log_date === day ? kinds.get(drink_type)!.calories : 0), 0);

export function quickDrinks(service: Service): void {
  const glasses = glassesOf(service);

  service.route('POST', '/nutrition/quick-drink-log', 'user', ({ userId, body }) => {
    const drink_type = trimmedField(body, 'drink_type');
    const kind = kinds.get(drink_type);
    if (!kind) throw new Refusal(400, 'Boisson inconnue');
    const croquettes_delta = kind.points;
    // The day is checked while the record is being built, so a bad date is refused before a glass
    // is stored or a point given.
    const entry = glasses.add(userId, { drink_type, log_date: dayField(body, 'log_date') });
    rewardCroquettes(service, userId, croquettes_delta);
    return { entry, croquettes_delta };
  });

  service.route('GET', '/nutrition/quick-drink-log/:date', 'user', ({ userId, params }) => {
    const date = dayField(params, 'date');
    const entries = glasses.of(userId).filter(({ log_date }) => log_date === date);
    const totals: Record<string, number> = {};
    for (const { drink_type } of entries) totals[drink_type] = (totals[drink_type] ?? 0) + GLASS_CL;
    return { entries, totals };
  });

  service.route('DELETE', '/nutrition/quick-drink-log/:id', 'user', ({ userId, params }) => {
    const { drink_type } = glasses.remove(userId, params.id);
    // The sign is turned round: deleting a 'vin', which cost 3, gives 3 back.
    rewardCroquettes(service, userId, -kinds.get(drink_type)!.points);
    return {};
  });
}
