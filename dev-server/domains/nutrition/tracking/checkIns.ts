/*
 * Keeps one check-in for each user and day, and carries the newest known weight over to the
 * profile. A save removes what the day already had, adds the new check-in and then looks up the
 * weight, in that order. The first check-in of a day earns croquettes; later ones for the same day
 * just replace it.
 */
import type { DailyCheckIn } from '../../../../src/nutrition/tracking/checkin/records';
import { dayField, flagField, listField, numberField, optional, textField, trimmedField } from '../../../fields';
import { OwnedRecords } from '../../../ownedRecords';
import { perService } from '../../../perService';
import type { Service } from '../../../service';
import { rewardCroquettes } from './croquettes';
import { changeProfile, profileOf } from './profile';

export type StoredCheckIn = DailyCheckIn & { id: number };

const stored = perService((service) => new OwnedRecords<StoredCheckIn>(service));

/** The latest day first. */
export const checkInsOf = (service: Service, userId: number): StoredCheckIn[] =>
  [...stored(service).of(userId)].sort((one, other) => other.check_in_date.localeCompare(one.check_in_date));

/** One for each day: a second one takes the place of the first, whole. */
function saveCheckIn(service: Service, userId: number, checkIn: DailyCheckIn): StoredCheckIn {
  // Fields left out the second time are not carried over from the first check-in, its weight
  // included.
  const before = stored(service).of(userId).find(({ check_in_date }) => check_in_date === checkIn.check_in_date);
  if (before) stored(service).remove(userId, before.id);
  const saved = stored(service).add(userId, checkIn);
  // Looked up after the new check-in is in, and by day rather than by time of entry. With 80 kg
  // stored for Monday, filling in 81 kg for the Sunday before leaves the profile at 80. Days
  // without a weight are passed over.
  const lastWeight = checkInsOf(service, userId).find(({ weight_kg }) => weight_kg)?.weight_kg;
  // A check-in updates a profile but never creates one.
  if (lastWeight && profileOf(service, userId)) changeProfile(service, userId, { weight_kg: lastWeight });
  return saved;
}

export function checkIns(service: Service): void {
  service.route('GET', '/nutrition/check-ins', 'user', ({ userId }) => ({ check_ins: checkInsOf(service, userId) }));

  service.route('POST', '/nutrition/check-ins', 'user', ({ userId, body }) => {
    const check_in_date = dayField(body, 'check_in_date');
    // Must be asked before saving; afterwards the day is always there and nobody would be
    // rewarded.
    const isFirst = checkInsOf(service, userId).every((one) => one.check_in_date !== check_in_date);
    const check_in = saveCheckIn(service, userId, {
      check_in_date,
      weight_kg: optional(numberField, body, 'weight_kg', 20, 400),
      energy_level: optional(numberField, body, 'energy_level'),
      steps_range: optional(trimmedField, body, 'steps_range', 20),
      quick_sport_types: optional(listField<string>, body, 'quick_sport_types', textField),
      morning_drink_taken: optional(flagField, body, 'morning_drink_taken'),
      sleep_hours: optional(numberField, body, 'sleep_hours', 0, 24),
      notes: optional(trimmedField, body, 'notes'),
    });
    if (isFirst) rewardCroquettes(service, userId, 3);
    return { check_in };
  });
}
