/*
 * Holds dating profiles and open requests in memory, and turns an accepted request into a direct
 * conversation with an entry in the shared matches. Seeded people get profiles at the start,
 * others by saving one, and a first save also sets off an approach from a seeded person. `visible`
 * decides whom a user may see, and `rated` adds the reviews from meetings. `ask` and `accept`
 * serve both the routes and the delayed acts of seeded people, so they look after the state of
 * requests and matches themselves.
 */
import type { DatingCard, DatingProfileRecord, DatingVignette } from '../../../../src/core/api/records/dating';
import type { DatingIntent } from '../../../../src/core/api/records/people';
import { distanceKm } from '../../../distance';
import { choiceField, dayField, flagField, idField, listField, missing, numberField, optional, textField, trimmedField } from '../../../fields';
import { directConversation } from '../../../membership';
import { Refusal, type Call, type Service } from '../../../service';
import type { UserRecord } from '../../../world';
import { scenePath } from '../../chat/media';
import { matchesOf, newMatch } from './meetings';
import { matchPercent, seededProfile } from './profiles.seed';

const ADULT = 18;
const BIO_LENGTH = 500;
const ANSWER_AFTER_MS = 6000;
const APPROACH_AFTER_MS = 15_000;

const INTENTS: DatingIntent[] = ['serious', 'casual', 'friendship'];

interface DatingRequest {
  id: number;
  sender_id: number;
  recipient_id: number;
}

/**
 * Expects the birth date as year-month-day text, whose month and day compare correctly as strings.
 * Someone born on 06-15 counts a year less on 06-14 and the full number on 06-15; the day is that
 * of UTC. Without a date the age is 0, which fails the adult check.
 */
function ageOf({ date_of_birth }: UserRecord, now: number): number {
  if (!date_of_birth) return 0;
  const today = new Date(now).toISOString();
  return Number(today.slice(0, 4)) - Number(date_of_birth.slice(0, 4)) - (today.slice(5, 10) < date_of_birth.slice(5) ? 1 : 0);
}

/** Who looks for somebody, who asked whom, and who said yes. */
export function datingProfiles(service: Service): void {
  const { world } = service;
  const matches = matchesOf(service);
  const requests = new Map<number, DatingRequest>();
  const profiles = new Map<number, DatingProfileRecord>();
  for (const user of world.users.values()) {
    // Every third id can get a profile (1, 4, 7 and so on), which leaves the other seeded people
    // without one.
    if (user.seeded && user.account_kind !== 'pro' && user.id % 3 === 1) profiles.set(user.id, seededProfile(user.id, scenePath));
  }

  const requestFrom = (sender: number, recipient: number) =>
    [...requests.values()].find(({ sender_id, recipient_id }) => sender_id === sender && recipient_id === recipient);
  // A match is found through the membership of its conversation, so it is gone for both once one
  // of them is no longer a member.
  const matchOf = (one: number, other: number) =>
    [...matches.keys()].find((dmRoomId) => world.isMember(one, 'dm', dmRoomId) && world.isMember(other, 'dm', dmRoomId));
  const suits = (seeker: DatingProfileRecord, age: number) => age >= seeker.min_age_pref && age <= seeker.max_age_pref;

  /** With what the people whom this person met have said since. */
  function rated(id: number, profile: DatingProfileRecord): DatingProfileRecord {
    // Ratings by the person themselves are about the other one, so they are left out.
    const given = [...matches].flatMap(([dmRoomId, { ratings }]) =>
      world.isMember(id, 'dm', dmRoomId) ? [...ratings].flatMap(([by, { rating }]) => (by === id ? [] : [rating])) : [],
    );
    const before = profile.review_count ?? 0;
    const review_count = before + given.length;
    // The stored average is weighted with its count: 3 reviews at 4 and a new 2 give (12 + 2) / 4
    // = 3.5.
    const sum = given.reduce((total, rating) => total + rating, (profile.avg_rating ?? 0) * before);
    return { ...profile, review_count, avg_rating: review_count > 0 ? sum / review_count : null };
  }

  /** Profiles that others may see, for somebody who is not apart from them. */
  function visible(userId: number, id: number): DatingProfileRecord | undefined {
    const profile = profiles.get(id);
    // A missing profile, a hidden one, one's own and that of someone kept apart all look alike to
    // the caller: undefined.
    return id !== userId && profile?.is_visible && !world.areApart(userId, id) ? profile : undefined;
  }

  function cardOf(userId: number, id: number, profile: DatingProfileRecord): DatingCard {
    const user = world.users.get(id)!;
    return {
      ...rated(id, profile),
      user_id: id,
      display_name: user.display_name,
      avatar_url: user.avatar_url ?? null,
      age: ageOf(user, service.now()),
      request_status: requestFrom(userId, id) ? 'request_sent' : requestFrom(id, userId) ? 'request_received' : null,
    };
  }

  service.route('GET', '/dating/profile/mine', 'user', ({ userId }) => {
    const profile = profiles.get(userId);
    return {
      profile: profile ? rated(userId, profile) : null,
      hasDateOfBirth: world.users.get(userId)!.date_of_birth !== null,
    };
  });

  service.route('PUT', '/dating/profile', 'user', ({ userId, body }) => {
    const user = world.users.get(userId)!;
    // The birthday in the body counts only while the user has none, so it cannot be changed here
    // later.
    const birthday = user.date_of_birth ?? dayField(body, 'dateOfBirth');
    if (ageOf({ ...user, date_of_birth: birthday }, service.now()) < ADULT) {
      throw new Refusal(403, 'Les rencontres sont réservées aux 18 ans et plus');
    }
    const seeking = listField(body, 'seekingGenders', textField);
    if (seeking.length === 0) throw missing('seekingGenders');
    // The stored average and count are carried over as they are, not as `rated` returns them;
    // otherwise the ratings from meetings would be counted twice at the next read.
    const before = profiles.get(userId);
    const profile: DatingProfileRecord = {
      gender: textField(body, 'gender'),
      orientation: textField(body, 'orientation'),
      seeking_genders: seeking,
      religion: textField(body, 'religion'),
      religiosity_level: optional(textField, body, 'religiosityLevel'),
      smoker: flagField(body, 'smoker'),
      hobbies: listField(body, 'hobbies', textField),
      relationship_intent: choiceField(body, 'relationshipIntent', INTENTS),
      bio: optional(trimmedField, body, 'bio', BIO_LENGTH),
      dating_photo_url: optional(textField, body, 'datingPhotoUrl'),
      latitude: optional(numberField, body, 'latitude', -90, 90),
      longitude: optional(numberField, body, 'longitude', -180, 180),
      city_label: optional(textField, body, 'cityLabel'),
      is_visible: flagField(body, 'isVisible'),
      min_age_pref: numberField(body, 'minAgePref', 0, 150),
      max_age_pref: numberField(body, 'maxAgePref', 0, 150),
      max_distance_km: numberField(body, 'maxDistanceKm', 0),
      avg_rating: before?.avg_rating ?? null,
      review_count: before?.review_count ?? 0,
    };
    // Written only after every field has been read, so a field that throws leaves neither birthday
    // nor profile behind.
    user.date_of_birth = birthday;
    profiles.set(userId, profile);
    if (!before) approach(userId);
    return { profile: rated(userId, profile) };
  });

  /** Somebody who suits a newcomer asks first. */
  function approach(userId: number): void {
    // Takes the first in the order of the map whom the newcomer may see; when there is none,
    // nobody asks.
    const [first] = [...profiles.keys()].filter((id) => visible(userId, id) && world.users.get(id)?.seeded);
    // `ask` looks at matches and requests when the delay is over, so a newcomer matched meanwhile
    // is not asked again.
    if (first !== undefined) service.letAct(first, APPROACH_AFTER_MS, () => ask(first, userId));
  }

  service.route('GET', '/dating/discover', 'user', ({ userId, query }) => {
    const own = profiles.get(userId);
    if (!own) throw new Refusal(400, "Crée d'abord ton profil rencontre");
    const religions = optional(textField, query, 'religions')?.split(',');
    const intents = optional(textField, query, 'intents')?.split(',');
    const found = [...profiles.keys()].flatMap((id): DatingCard[] => {
      const profile = visible(userId, id);
      // Matched people drop out of the discovery, while those with an open request stay, marked on
      // their card.
      if (!profile || matchOf(userId, id) !== undefined) return [];
      const card = cardOf(userId, id, profile);
      // Distance rules someone out only when both places are known; one missing coordinate lets
      // the profile through.
      const isFar =
        own.latitude !== null &&
        own.longitude !== null &&
        profile.latitude !== null &&
        profile.longitude !== null &&
        distanceKm(own.latitude, own.longitude, profile.latitude, profile.longitude) > own.max_distance_km;
      // Only the viewer's wishes count here, not those of the person found. A filter left out of
      // the query lets everybody pass.
      const isWanted =
        own.seeking_genders.includes(profile.gender) &&
        suits(own, card.age) &&
        !isFar &&
        (!religions || religions.includes(profile.religion)) &&
        (!intents || intents.includes(profile.relationship_intent)) &&
        (query.get('smokerOk') !== 'false' || !profile.smoker);
      return isWanted ? [card] : [];
    });
    return { profiles: found };
  });

  service.route('GET', '/dating/profile/:id', 'user', ({ userId, params }) => {
    const id = Number(params.id);
    const dmRoomId = matchOf(userId, id);
    // A match can still open a profile that has since been hidden, or whose owner is now apart
    // from the user.
    const profile = visible(userId, id) ?? (dmRoomId === undefined ? undefined : profiles.get(id));
    if (!profile) throw new Refusal(404, "Ce profil n'est plus visible");
    return {
      profile: cardOf(userId, id, profile),
      isMatched: dmRoomId !== undefined,
      dmRoomId: dmRoomId ?? null,
      hasReceivedRequest: requestFrom(id, userId) !== undefined,
      isPending: requestFrom(userId, id) !== undefined,
    };
  });

  function ask(sender: number, recipient: number): string {
    if (matchOf(sender, recipient) !== undefined) return 'already_matched';
    if (requestFrom(sender, recipient)) return 'already_pending';
    const request = { id: world.nextId(), sender_id: sender, recipient_id: recipient };
    requests.set(request.id, request);
    service.toUser(recipient, 'dating:request_received', { requestId: request.id });
    // Whoever answers first removes the request, so the delayed acceptance finds nothing to do
    // after a decline or an earlier answer.
    service.letAct(recipient, ANSWER_AFTER_MS, () => requests.has(request.id) && accept(request));
    return 'pending';
  }

  function accept(request: DatingRequest): number {
    const { sender_id, recipient_id } = request;
    requests.delete(request.id);
    // The two may have asked each other.
    const answered = requestFrom(recipient_id, sender_id);
    if (answered) requests.delete(answered.id);
    const { id } = directConversation(service, sender_id, recipient_id);
    // If this conversation already has an entry, it stays, with its confirmations and ratings.
    if (!matches.has(id)) matches.set(id, newMatch());
    for (const userId of [sender_id, recipient_id]) service.toUser(userId, 'dating:matched', { dmRoomId: id });
    return id;
  }

  service.route('POST', '/dating/request', 'user', ({ userId, body }) => {
    const target = idField(body, 'targetUserId');
    if (!visible(userId, target)) throw new Refusal(404, "Ce profil n'est plus visible");
    return { status: ask(userId, target) };
  });

  service.route('GET', '/dating/requests/pending', 'user', ({ userId }) => ({
    requests: [...requests.values()]
      .filter(({ sender_id, recipient_id }) => sender_id === userId || recipient_id === userId)
      .map(({ id, sender_id, recipient_id }) => ({
        id,
        sender_id,
        sender_name: world.users.get(sender_id)?.display_name ?? null,
        sender_avatar_url: world.users.get(sender_id)?.avatar_url ?? null,
        recipient_id,
        recipient_name: world.users.get(recipient_id)?.display_name ?? null,
      })),
  }));

  service.route('POST', '/dating/respond', 'user', ({ userId, body }) => {
    const request = requests.get(idField(body, 'requestId'));
    // An unknown id gives undefined here and is refused like a request meant for somebody else.
    if (request?.recipient_id !== userId) throw new Refusal(404, "Cette demande n'est plus ouverte");
    if (flagField(body, 'accept')) return { dmRoomId: accept(request) };
    requests.delete(request.id);
    return {};
  });

  // Ids without a visible profile are dropped, which is why the two routes below can read
  // `profiles` without a check.
  const wantedIds = ({ query, userId }: Call) =>
    listField(query, 'userIds', idField).filter((id) => visible(userId, id) !== undefined);

  service.route('GET', '/dating/compat-map', 'user', (call) => ({
    compatible: wantedIds(call).map((id) => ({
      userId: id,
      matchPercent: matchPercent(call.userId, id),
      relationshipIntent: profiles.get(id)!.relationship_intent,
    })),
  }));

  service.route('GET', '/dating/room-vignettes', 'user', (call) => ({
    profiles: wantedIds(call).map((id): DatingVignette => {
      const { dating_photo_url, relationship_intent } = profiles.get(id)!;
      // A match outranks the requests, and the user's own request outranks one received: when both
      // have asked, `pending_sent` is shown.
      const isMatched = matchOf(call.userId, id) !== undefined;
      return {
        userId: id,
        datingPhotoUrl: dating_photo_url,
        relationshipIntent: relationship_intent,
        matchPercent: matchPercent(call.userId, id),
        requestStatus: isMatched
          ? 'matched'
          : requestFrom(call.userId, id)
            ? 'pending_sent'
            : requestFrom(id, call.userId)
              ? 'pending_received'
              : 'none',
      };
    }),
  }));
}
