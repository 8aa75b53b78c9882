/*
 * Keeps the coaches, who follows them and how clients rate them. Profiles sit in one map per
 * service, seeded at first and extended by addCoach, and the routes change those objects in place,
 * so public pages show a new bio, price or average at once. A second map links clients to coaches,
 * and follow is the function here that writes it, together with the client's profile and the
 * coach's count. Single ratings live in a third map, from which the average is kept up to date.
 */
import type { CoachProfile, CoachRating } from '../../../../src/nutrition/coaching/records';
import { idField, numberField, optional, sentFields, trimmedField } from '../../../fields';
import { perService } from '../../../perService';
import { answered, Refusal, type Service } from '../../../service';
import { takeTime } from '../records/thinking';
import { changeProfile } from '../tracking/profile';
import { coaches as seeds } from './coaches.seed';

const MOST_PER_PAGE = 50;

export const coachesOf = perService(({ world }) => {
  // Copies the seed, so counts and prices changed at run time do not alter the imported objects.
  const withPicture = (coach: CoachProfile) => ({ ...coach, avatar_url: world.users.get(coach.user_id)?.avatar_url });
  return new Map<number, CoachProfile>(seeds.map((coach) => [coach.user_id, withPicture(coach)]));
});

/** Who follows whom: client id to coach id. */
const followUps = perService(() => new Map<number, number>());

/**
 * A user without a follow-up is looked up under 0, which gives undefined as long as no coach has
 * that id.
 */
export function coachOf(service: Service, userId: number): CoachProfile | undefined {
  return coachesOf(service).get(followUps(service).get(userId) ?? 0);
}

/** The profile, the follow-up and the coach's count of clients change together. */
export function follow(service: Service, userId: number, coachId: number | null): void {
  // The old coach is released before the new one is counted. Moving from a coach with 3 clients to
  // one with 5 leaves 2 and 6; following the same coach again goes 3, 2, 3.
  const before = coachOf(service, userId);
  if (before) before.active_clients = (before.active_clients ?? 1) - 1;
  followUps(service).delete(userId);
  changeProfile(service, userId, { coach_admin_id: coachId ?? undefined });
  if (coachId === null) return;
  const coach = findCoach(service, coachId);
  coach.active_clients = (coach.active_clients ?? 0) + 1;
  followUps(service).set(userId, coachId);
}

/**
 * Accepts a route parameter as well as a number. Text that is not a number becomes NaN, finds
 * nothing and ends in the same 404.
 */
export function findCoach(service: Service, id: unknown): CoachProfile {
  const coach = coachesOf(service).get(Number(id));
  if (!coach) throw new Refusal(404, 'Ce coach n’est plus disponible');
  return coach;
}

/** Somebody whose application was accepted. */
export function addCoach(service: Service, coach: CoachProfile): void {
  // The defaults come first, so values given in the coach object win over them.
  coachesOf(service).set(coach.user_id, { ratings_count: 0, active_clients: 0, specialties: [], ...coach });
}

/** The coaches' public pages, their ratings, and what a coach changes there. */
export function coaches(service: Service): void {
  const ratings = new Map<string, CoachRating>();
  // Being in the coaches' map is what makes a user a coach here; the stored object is returned,
  // and the callers write to it.
  const ownPage = (userId: number) => {
    const coach = coachesOf(service).get(userId);
    if (!coach) throw new Refusal(403, 'Réservé aux coachs', 'not_a_coach');
    return coach;
  };

  service.route('GET', '/public/mini-apps/nutrition/coaches', 'nobody', ({ query }) => {
    const limit = optional(numberField, query, 'limit', 1, MOST_PER_PAGE) ?? MOST_PER_PAGE;
    return { coaches: [...coachesOf(service).values()].slice(0, limit) };
  });
  service.route('GET', '/public/mini-apps/nutrition/coaches/:id', 'nobody', ({ params }) => ({
    coach: findCoach(service, params.id),
  }));

  service.route('GET', '/nutrition/coach/rating/:id', 'user', ({ userId, params, response }) => {
    const rating = ratings.get(`${userId}:${params.id}`);
    if (rating) return rating;
    // A user who has not rated yet gets a literal JSON null, written by hand.
    response.writeHead(200, { 'Content-Type': 'application/json' });
    response.end('null');
    return answered;
  });
  service.route('POST', '/nutrition/coach/rating/:id', 'user', ({ userId, params, body }) => {
    const coach = findCoach(service, params.id);
    // One rating per client and coach, so rating again replaces the earlier one.
    const key = `${userId}:${coach.user_id}`;
    const rating = { rating: idField(body, 'rating'), comment: optional(trimmedField, body, 'comment', 300) };
    if (rating.rating > 5) throw new Refusal(400, 'Une note va de 1 à 5');
    const before = ratings.get(key);
    const count = coach.ratings_count ?? 0;
    // The sum is rebuilt from the average. With 2 ratings at 4.50, a new 3 gives 9 + 3 = 12 over
    // 3, so '4.00'. If that client then changes 3 to 5, 12 - 3 + 5 = 14 over the same 3 gives
    // '4.67'.
    const sum = Number(coach.average_rating ?? 0) * count - (before?.rating ?? 0) + rating.rating;
    coach.ratings_count = before ? count : count + 1;
    coach.average_rating = (sum / coach.ratings_count).toFixed(2);
    ratings.set(key, rating);
    return rating;
  });

  service.route('GET', '/nutrition/coach/my-profile', 'user', ({ userId }) => ({
    profile: { bio: ownPage(userId).bio },
  }));
  service.route('PUT', '/nutrition/coach/profile', 'user', ({ userId, body }) => ({
    profile: Object.assign(ownPage(userId), sentFields(body, { bio: trimmedField })),
  }));
  service.route('PATCH', '/nutrition/coach/price', 'user', ({ userId, body }) => ({
    profile: Object.assign(ownPage(userId), { monthly_price_eur: numberField(body, 'monthly_price_eur', 0) }),
  }));
  service.route('POST', '/nutrition/coach/improve-bio', 'user', async ({ body }) => {
    const bio = trimmedField(body, 'bio');
    await takeTime(service, 2500);
    // Adds a full stop unless the text already ends a sentence: 'je cuisine' becomes 'Je cuisine.'
    // once the next lines raise the first letter.
    const sentence = /[.!?…]$/.test(bio) ? bio : `${bio}.`;
    return {
      improved: `${sentence[0]!.toUpperCase()}${sentence.slice(1)}\n\nEnsemble, on avance à ton rythme : un échange régulier, des repas qui te plaisent et des progrès que tu peux mesurer.`,
    };
  });
}
