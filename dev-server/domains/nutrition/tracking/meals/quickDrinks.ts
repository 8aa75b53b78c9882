import { dayField, trimmedField } from '../../../../fields';
import { OwnedRecords } from '../../../../ownedRecords';
import { Refusal, type Service } from '../../../../service';
import { rewardCroquettes } from '../croquettes';

interface Glass {
  id: number;
  drink_type: string;
  log_date: string;
}

const GLASS_CL = 25;
const rewards = new Map(
  Object.entries({ water: 1, soda: -2, coffee: 1, cafe_lait: 0, tea: 1, detox: 3, alcool: -5, biere: -3, vin: -3 }),
);

export function quickDrinks(service: Service): void {
  const glasses = new OwnedRecords<Glass>(service);

  service.route('POST', '/nutrition/quick-drink-log', 'user', ({ userId, body }) => {
    const drink_type = trimmedField(body, 'drink_type');
    const croquettes_delta = rewards.get(drink_type);
    if (croquettes_delta === undefined) throw new Refusal(400, 'Boisson inconnue');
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
    rewardCroquettes(service, userId, -rewards.get(drink_type)!);
    return {};
  });
}
