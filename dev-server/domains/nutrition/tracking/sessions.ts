/*
 * Keeps the nutrition sessions of each user and hands their record routes to addRecordRoutes,
 * adding only what is special about creating and changing one. Starting a session completes the
 * one found active and copies its aims into the profile, if there is one.
 */
import type { NutritionSession } from '../../../../src/nutrition/tracking/sessions/records';
import { dayFrom } from '../../../days';
import { choiceField, dayField, numberField, optional, trimmedField } from '../../../fields';
import { addRecordRoutes, OwnedRecords } from '../../../ownedRecords';
import { perService } from '../../../perService';
import type { Service } from '../../../service';
import { changeProfile, checkedCalories, profileOf } from './profile';

const sessionsOf = perService((service) => new OwnedRecords<NutritionSession>(service));

export const activeSession = (service: Service, userId: number): NutritionSession | undefined =>
  sessionsOf(service).of(userId).find(({ status }) => status === 'active');

export function sessions(service: Service): void {
  addRecordRoutes<NutritionSession>(service, '/nutrition/sessions', sessionsOf(service), {
    needs: 'user',
    one: 'session',
    many: 'sessions',
    create: ({ userId, body }) => {
      const session = {
        title: optional(trimmedField, body, 'title', 120),
        goal: choiceField(body, 'goal', ['lose', 'gain', 'maintain', 'health']),
        start_date: dayFrom(service.now()),
        status: 'active',
        target_weight_kg: optional(numberField, body, 'target_weight_kg', 20, 400),
        daily_calories: optional(checkedCalories, body, 'daily_calories'),
        target_date: optional(dayField, body, 'target_date'),
      };
      // Comes after all fields have been read, so a refused body leaves the running session and
      // the profile as they were.
      const running = activeSession(service, userId);
      if (running) running.status = 'completed';
      // changeProfile would create a missing profile, and the user would then no longer count as
      // somebody who never saved one.
      if (profileOf(service, userId)) {
        const { goal, target_weight_kg, daily_calories } = session;
        // A session without calories leaves the profile's goal alone, whereas the target weight is
        // always passed on, even when empty.
        changeProfile(service, userId, { goal, target_weight_kg, ...(daily_calories ? { daily_calories } : {}) });
      }
      return session;
    },
    changeMethod: 'PUT',
    // Only the status can be changed afterwards; the other fields stay as created.
    change: ({ body }) => ({ status: choiceField(body, 'status', ['active', 'completed', 'abandoned']) }),
  });

  service.route('GET', '/nutrition/sessions/active', 'user', ({ userId }) => ({
    session: activeSession(service, userId) ?? null,
  }));
}
