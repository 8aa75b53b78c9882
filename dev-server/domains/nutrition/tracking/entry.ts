/*
 * Handles what a user meets on entering the section: accepting the terms, dismissing the
 * introduction, being invited to coach, and getting a room of their own. Acceptances and refusals
 * are held in memory for each user. The invitation also draws on check-ins and profile, and the
 * room is found in the shared world or opened on first need.
 */
import { dayFrom } from '../../../days';
import { textField } from '../../../fields';
import { Refusal, type Service } from '../../../service';
import { openRoom } from '../../rooms/rooms';
import { checkInsOf } from './checkIns';
import { profileOf } from './profile';
import { terms } from './terms.seed';

const MONTH = 30 * 24 * 60 * 60 * 1000;
const CHECK_INS_OF_A_FUTURE_COACH = 5;

/** What stands before the section: its terms, the introduction, the invitation to coach, and the user's own room. */
export function entry(service: Service): void {
  const { world } = service;
  // Holds the version and not a mere yes, so that new terms ask for acceptance again.
  const accepted = new Map<number, string>();
  const introduced = new Set<number>();
  // Keyed by user and trigger: a no given at one trigger does not silence the others.
  const declined = new Map<string, number>();

  service.route('GET', '/public/mini-apps/nutrition/tos/current', 'nobody', () => terms);

  service.route('GET', '/nutrition/tos/status', 'user', ({ userId }) => ({
    needs_acceptance: accepted.get(userId) !== terms.version,
    onboarding_dismissed: introduced.has(userId),
  }));

  service.route('POST', '/nutrition/tos/accept', 'user', ({ userId, body }) => {
    const version = textField(body, 'version');
    // Whoever read older terms cannot accept the present ones unseen.
    if (version !== terms.version) throw new Refusal(409, 'Ces conditions ont changé', 'tos_outdated');
    accepted.set(userId, version);
    return {};
  });

  service.route('PATCH', '/nutrition/onboarding/dismiss', 'user', ({ userId }) => {
    introduced.add(userId);
    return {};
  });

  service.route('POST', '/nutrition/coach-recruit/check', 'user', ({ userId, body }) => {
    // Someone who never declined gets -Infinity, which makes the time since then endless and
    // passes the test of a month.
    const lastNo = declined.get(`${userId}:${textField(body, 'trigger')}`) ?? -Infinity;
    // Check-ins are kept one to a day, so this asks for five different days, not five entries.
    const isKeen = checkInsOf(service, userId).length >= CHECK_INS_OF_A_FUTURE_COACH;
    // Three conditions together: regular check-ins, no coach in the profile yet, and more than 30
    // days since the last no to this trigger.
    const shouldShow = isKeen && !profileOf(service, userId)?.coach_admin_id && service.now() - lastNo > MONTH;
    return {
      shouldShow,
      ...(shouldShow && {
        message: {
          title: 'Et si tu devenais coach ?',
          body: 'Ta régularité peut en inspirer d’autres. Découvre comment accompagner à ton tour.',
        },
      }),
    };
  });

  service.route('POST', '/nutrition/coach-recruit/dismiss', 'user', ({ userId, body }) => {
    declined.set(`${userId}:${textField(body, 'trigger')}`, service.now());
    return {};
  });

  service.route('GET', '/nutrition/room', 'user', ({ userId }) => {
    // Looked for by type and creator, so that coming back leads to the same room instead of
    // opening another.
    const own = [...world.rooms.values()].find(
      ({ context_type, created_by }) => context_type === 'nutrition' && created_by === userId,
    );
    const { id, title, date, context_type } =
      own ??
      openRoom(service, {
        title: 'Nutrition',
        date: dayFrom(service.now()),
        context_type: 'nutrition',
        created_by: userId,
        members: new Map([[userId, 'owner']]),
      });
    // The client gets the room's title as flight_number and its date as flight_date.
    return { room: { id, flight_number: title, flight_date: date, context_type } };
  });
}
