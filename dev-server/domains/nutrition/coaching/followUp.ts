/*
 * Registers the routes by which a user chooses or leaves a human coach, sets privacy flags, reads
 * the coach's reports and hands out invitation links. Both ways of gaining a coach end in begin:
 * subscribing, where the caller is the client, and redeeming an invitation, where the client comes
 * from the key. It links the two people and adds a first report built from the client's meals,
 * check-ins and activities. Privacy flags and open invitations live in maps that belong to one
 * call of followUp, so they are gone when the process ends.
 */
import { randomBytes } from 'node:crypto';
import type { CoachPrivacy, CoachReport } from '../../../../src/nutrition/coaching/records';
import { dayFrom } from '../../../days';
import { flagField, optional, sentFields, textField, trimmedField } from '../../../fields';
import { OwnedRecords } from '../../../ownedRecords';
import { showPage } from '../../../page';
import { perService } from '../../../perService';
import { Refusal, type Service } from '../../../service';
import { activitiesOf } from '../tracking/activities';
import { checkInsOf } from '../tracking/checkIns';
import { addToDashboard } from '../tracking/dashboard';
import { mealsOf } from '../tracking/meals/meals';
import { coachesOf, coachOf, findCoach, follow } from './coaches';
import { acceptedPage, invitePage } from './invite.page';

/**
 * Writers and readers each call this afresh with their service, so it has to give the same store
 * for the same service, or a report added by begin would not show up in the list.
 */
export const reportsOf = perService((service) => new OwnedRecords<CoachReport>(service));

/**
 * The divisor is at least 1, so an empty list gives 0 instead of NaN.
 */
const mean = (values: number[]) => Math.round(values.reduce((sum, value) => sum + value, 0) / Math.max(1, values.length));

/** The last seven days of a client, as a coach gets to see them. */
function weekOf(service: Service, userId: number): Pick<CoachReport, 'period_start' | 'period_end' | 'report_data'> {
  // Both ends count and today is left out: on the 15th the period runs from the 8th to the 14th.
  const [period_start, period_end] = [dayFrom(service.now(), -7), dayFrom(service.now(), -1)];
  // Comparing the first ten characters as text works because year-month-day strings sort in date
  // order; it also lets full timestamps and plain days share one test.
  const isWithin = (day: string) => day.slice(0, 10) >= period_start && day.slice(0, 10) <= period_end;
  const meals = mealsOf(service).of(userId).filter(({ eaten_at }) => isWithin(eaten_at));
  // Only days with a meal are listed, so the averages divide by days recorded and not by seven.
  const days = [...new Set(meals.map(({ eaten_at }) => eaten_at.slice(0, 10)))];
  // Adds up one nutrient for each recorded day, then averages the days. Totals of 1800 and 2101
  // give 3901 / 2 = 1950.5, rounded to 1951. A missing amount counts as 0.
  const perDay = (read: (meal: (typeof meals)[number]) => unknown) =>
    mean(days.map((day) => meals.reduce((sum, meal) => sum + (meal.eaten_at.startsWith(day) ? Number(read(meal) ?? 0) : 0), 0)));
  const activities = activitiesOf(service).of(userId).filter(({ activity_date }) => isWithin(activity_date));
  const types = [...new Set(activities.map(({ activity_type }) => activity_type))];
  return {
    period_start,
    period_end,
    report_data: {
      summary: {
        avg_calories: perDay(({ calories }) => calories),
        avg_protein: perDay(({ protein_g }) => protein_g),
        total_meals: meals.length,
      },
      check_ins: checkInsOf(service, userId)
        .filter(({ check_in_date }) => isWithin(check_in_date))
        .map(({ check_in_date, weight_kg }) => ({ check_in_date, weight_kg: weight_kg ?? null })),
      activities: types.map((activity_type) => {
        const sessions = activities.filter((one) => one.activity_type === activity_type);
        const total_minutes = sessions.reduce((sum, { duration_minutes }) => sum + duration_minutes, 0);
        return { activity_type, total_minutes, sessions: sessions.length };
      }),
    },
  };
}

/** A user and their human coach: choosing and leaving, what the coach may see, and what the coach writes. */
export function followUp(service: Service): void {
  const privacies = new Map<number, CoachPrivacy>();
  const invites = new Map<string, number>();
  // Until a user has saved something, every flag reads as false.
  const privacyOf = (userId: number): CoachPrivacy =>
    privacies.get(userId) ?? { coach_can_see_blood: false, coach_can_see_photos: false, coach_revoked: false };

  function clientOf(key: string): number {
    // An unknown key and one that redeem has already deleted get the same 410.
    const clientId = invites.get(key);
    if (!clientId) throw new Refusal(410, 'Cette invitation n’est plus valable');
    return clientId;
  }

  function begin(userId: number, coachId: number): void {
    // This check and the coach lookup come before follow, so a refusal here leaves the user's
    // present coach and reports as they were.
    if (userId === coachId) throw new Refusal(400, 'On ne peut pas être son propre coach');
    const { display_name } = findCoach(service, coachId);
    follow(service, userId, coachId);
    reportsOf(service).add(userId, {
      ...weekOf(service, userId),
      coach_name: display_name,
      read_by_client_at: null,
      notes: 'Bienvenue ! J’ai parcouru ta semaine. Note tes repas pendant sept jours, même les petits : c’est de là que nous partirons.',
    });
  }

  service.route('POST', '/nutrition/coach/subscribe/:id', 'user', ({ userId, params }) => begin(userId, Number(params.id)));
  service.route('DELETE', '/nutrition/coach', 'user', ({ userId }) => follow(service, userId, null));
  service.route('GET', '/nutrition/coach/info', 'user', ({ userId }) => {
    const coach = coachOf(service, userId);
    // Passes on just these two fields of the profile; without a coach, the empty result of the
    // lookup goes back as it is.
    return coach && { user_id: coach.user_id, display_name: coach.display_name };
  });

  service.route('GET', '/nutrition/privacy', 'user', ({ userId }) => privacyOf(userId));
  service.route('PATCH', '/nutrition/privacy', 'user', ({ userId, body }) => {
    const sent = sentFields<CoachPrivacy & Record<string, boolean>>(body, {
      coach_can_see_blood: flagField,
      coach_can_see_photos: flagField,
      coach_revoked: flagField,
    });
    // Merges over the current flags, so a request with one flag keeps the other two.
    privacies.set(userId, { ...privacyOf(userId), ...sent });
    return privacyOf(userId);
  });

  service.route('GET', '/nutrition/coach-reports', 'user', ({ userId }) => ({
    reports: reportsOf(service).of(userId).toReversed(),
  }));
  service.route('PATCH', '/nutrition/coach-reports/:id/read', 'user', ({ userId, params }) => {
    const report = reportsOf(service).find(userId, params.id);
    // Keeps the first reading time: marking the same report again changes nothing.
    report.read_by_client_at ??= new Date(service.now()).toISOString();
    return {};
  });
  addToDashboard(service, (userId) => ({
    unread_coach_notes: reportsOf(service).of(userId).filter(({ read_by_client_at }) => !read_by_client_at).length,
  }));

  service.route('POST', '/nutrition/coach-invite', 'user', ({ userId, request }) => {
    // Nine bytes make exactly twelve base64url characters, with no padding and nothing that needs
    // escaping in a path.
    const key = randomBytes(9).toString('base64url');
    invites.set(key, userId);
    return { link: `http://${request.headers.host}/coach-invite/${key}` };
  });
  function redeem(key: string, coachId: number): void {
    // The key is deleted only after begin has succeeded. A client who tries to redeem their own
    // invitation gets the 400, and the link still works for a coach.
    begin(clientOf(key), coachId);
    invites.delete(key);
  }
  service.route('POST', '/nutrition/redeem-invite', 'user', ({ userId, body }) => {
    // Here the signed-in caller becomes the coach.
    redeem(textField(body, 'token'), userId);
    return {};
  });

  // Where the link leads: whoever opens it answers as one of the coaches.
  service.route('GET', '/coach-invite/:key', 'nobody', ({ params, response }) => {
    const clientId = clientOf(params.key!);
    // The client is left out because begin would refuse that choice anyway.
    const coaches = [...coachesOf(service).values()].filter(({ user_id }) => user_id !== clientId);
    return showPage(response, invitePage(service.world.users.get(clientId)!.display_name, coaches));
  });
  service.route('POST', '/coach-invite/:key', 'nobody', ({ params, body, response }) => {
    const coach = findCoach(service, body.coach);
    // Uses the id from the profile found, not the raw form value, because begin compares ids
    // strictly and a string would never equal a number.
    redeem(params.key!, coach.user_id);
    return showPage(response, acceptedPage(coach));
  });

  service.route('POST', '/nutrition/report-coach', 'user', ({ body }) => {
    trimmedField(body, 'reason', 300);
    optional(trimmedField, body, 'details');
    return {};
  });
}
