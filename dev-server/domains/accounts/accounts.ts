/*
 * Fills the world with the seeded people and registers the routes by which users sign up, sign in,
 * and read, change or delete their account. The records live in `world.users` and are changed in
 * place, so a change shows at once wherever the same record is read. Sign-up and sign-in both end
 * in `sessionOf`, which pairs a new token with the owner's view of the record. That view,
 * `ownUser`, is also used for company accounts, as is `createUser`.
 */
import { randomInt } from 'node:crypto';
import type { AuthUser } from '../../../src/core/api/records/account';
import { dayField, textField, trimmedField } from '../../fields';
import { LANGUAGES } from '../../language';
import { hashPassword, passwordFits } from '../../passwords';
import { Refusal, type Service } from '../../service';
import type { UserRecord, World } from '../../world';
import { people, PORTRAITS } from './people.seed';

const MIN_PASSWORD = 8;
/**
 * I, O, 0 and 1 are absent, as they are easily misread for one another.
 */
const ID_LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/** What everybody may see of a user. */
export function publicUser({ id, display_name, avatar_url, preferred_language, bubble_color }: UserRecord) {
  return {
    id,
    display_name,
    avatar_url: avatar_url ?? null,
    preferred_language: preferred_language ?? 'fr',
    bubble_color: bubble_color ?? null,
  };
}

/** The account as its owner sees it. */
export function ownUser(user: UserRecord): AuthUser {
  // Whatever is not taken out here reaches the app, so a new private field of the record must be
  // added to this list. The password hash leaves only as a yes or no.
  const { date_of_birth: _, password_hash, push_token: __, seeded: ___, ...own } = user;
  return { ...own, has_recovery_password: password_hash !== null };
}

/**
 * Stores the record under its id, replacing one that is already there. `more` is spread last, so
 * it wins over every default, even the random `orvane_id`.
 */
export function createUser(world: World, id: number, displayName: string, more: Partial<UserRecord> = {}): UserRecord {
  const user: UserRecord = {
    id,
    display_name: displayName,
    avatar_url: null,
    preferred_language: 'fr',
    account_kind: 'personal',
    croquettes_count: 0,
    bubble_color: null,
    recovery_email: null,
    phone: null,
    orvane_id: Array.from({ length: 8 }, () => ID_LETTERS[randomInt(ID_LETTERS.length)]).join(''),
    date_of_birth: null,
    password_hash: null,
    push_token: null,
    seeded: false,
    ...more,
  };
  world.users.set(id, user);
  return user;
}

const sameName = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase();

/** A taken handle is free again for somebody with another date of birth; company names may repeat. */
function refuseTakenHandle(world: World, name: string, dateOfBirth: string | null, ownId?: number): void {
  // Only names that begin with "@" are handles; all others pass without a look at the users.
  if (!name.startsWith('@')) return;
  for (const user of world.users.values()) {
    // Skipping the user's own record lets them save their handle again or change only its case.
    if (user.id === ownId || !sameName(user.display_name, name)) continue;
    // With no birthday given, one account of the same name is enough to refuse. With one given,
    // only an equal birthday refuses: a holder born 1991-04-12 blocks that day but not 2001-01-01,
    // and a holder without a birthday blocks no day.
    if (!dateOfBirth || user.date_of_birth === dateOfBirth) throw new Refusal(409, 'Ce pseudo est déjà utilisé', 'name_taken');
  }
}

const birthDate = (body: Record<string, unknown>) => dayField(body, 'dateOfBirth');

/** The fields that a user may change, each with the form in which it is stored. */
const changes: Record<string, (world: World, user: UserRecord, value: unknown) => Partial<UserRecord>> = {
  // The field readers take an object and a name, hence the wrapping of the single value. Null is
  // let through here to clear the token.
  pushToken: (_, __, value) => ({ push_token: value === null ? null : textField({ pushToken: value }, 'pushToken') }),
  preferredLanguage: (_, __, value) => {
    if (!LANGUAGES.some((known) => known === value)) throw new Refusal(400, 'Langue inconnue');
    return { preferred_language: value as string };
  },
  displayName: (world, user, value) => {
    const name = trimmedField({ displayName: value }, 'displayName');
    refuseTakenHandle(world, name, user.date_of_birth, user.id);
    return { display_name: name };
  },
  avatarUrl: (_, __, value) => ({ avatar_url: textField({ avatarUrl: value }, 'avatarUrl') }),
  bubbleColor: (_, __, value) => ({ bubble_color: textField({ bubbleColor: value }, 'bubbleColor') }),
  recoveryEmail: (_, __, value) => {
    // An empty string skips the pattern and is stored as null, which is how the address is
    // removed.
    if (value !== '' && !/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(value as string)) throw new Refusal(400, 'Email invalide');
    return { recovery_email: (value as string) || null };
  },
};

export function accounts(service: Service): void {
  const { world } = service;

  // Ids follow the place in the list, starting at 1. The croquettes are spread by arithmetic so
  // that they are the same on each start: index 4 gets 28 % 23 = 5.
  people.forEach(([name, language, bubble, birthday, phone], index) => {
    createUser(world, index + 1, name, {
      avatar_url: index < PORTRAITS ? `/uploads/seed/portrait-${index + 1}.png` : null,
      preferred_language: language,
      bubble_color: bubble,
      date_of_birth: birthday,
      phone: phone ?? null,
      croquettes_count: (index * 7) % 23,
      seeded: true,
    });
  });

  const userOf = (id: number) => world.users.get(id)!;
  const sessionOf = (user: UserRecord) => ({ token: service.issueToken(user.id), user: ownUser(user) });

  service.route('POST', '/auth/device-signup', 'nobody', ({ body }) => {
    const name = trimmedField(body, 'displayName');
    const dateOfBirth = body.dateOfBirth === undefined ? null : birthDate(body);
    refuseTakenHandle(world, name, dateOfBirth);
    return sessionOf(createUser(world, world.nextId(), name, { date_of_birth: dateOfBirth }));
  });

  // `delete` is true only if the account was marked for rotation, so the new token is handed out
  // once and the next call answers without it.
  service.route('GET', '/auth/me', 'user', ({ userId }) => ({
    user: ownUser(userOf(userId)),
    ...(world.rotating.delete(userId) ? { refreshedToken: service.issueToken(userId) } : {}),
  }));

  service.route('PATCH', '/auth/me', 'user', ({ userId, body }) => {
    const user = userOf(userId);
    // Unknown names are dropped silently, and a body with nothing else is refused below. `hasOwn`
    // keeps inherited names such as "constructor" from being taken for a change.
    const fields = Object.keys(body).filter((name) => Object.hasOwn(changes, name));
    if (fields.length === 0) throw new Refusal(400, 'Rien à modifier');
    // All values are checked and converted before the record is touched, so one refused field
    // leaves the whole account as it was.
    const changed: Partial<UserRecord> = Object.assign({}, ...fields.map((name) => changes[name]!(world, user, body[name])));
    Object.assign(user, changed);
    // A partial copy: what hasn't changed is missing.
    const { push_token: _, ...shown } = changed;
    return { user: { id: userId, ...shown } };
  });

  service.route('DELETE', '/auth/me', 'user', ({ userId, body }) => {
    if (body.confirm !== true) throw new Refusal(400, 'La suppression doit être confirmée');
    world.users.delete(userId);
    world.admins.delete(userId);
    return { deleted: true };
  });

  service.route('POST', '/auth/set-recovery', 'user', async ({ userId, body }) => {
    const password = textField(body, 'password');
    const dateOfBirth = birthDate(body);
    if (password.length < MIN_PASSWORD) throw new Refusal(400, 'Mot de passe trop court (8 caractères minimum)');
    const user = userOf(userId);
    // The hash is awaited before either field is set, so a failure in hashing changes nothing.
    user.password_hash = await hashPassword(password);
    user.date_of_birth = dateOfBirth;
    return { user: ownUser(user) };
  });

  service.route('POST', '/auth/login-other-device', 'nobody', async ({ body }) => {
    const name = textField(body, 'displayName');
    const dateOfBirth = birthDate(body);
    const password = textField(body, 'password');
    for (const user of world.users.values()) {
      // Several accounts can share a name, so a mismatch moves on to the next one instead of
      // ending the search. The 401 after the loop doesn't tell which of the three values was
      // wrong.
      if (!sameName(user.display_name, name) || user.date_of_birth !== dateOfBirth) continue;
      if (!(await passwordFits(password, user.password_hash))) continue;
      const ban = world.bans.get(user.id);
      // A ban without a reason is stored as null, so only undefined means "not banned". The check
      // comes after the password, so that only the holder of the account learns of the ban.
      if (ban !== undefined) throw new Refusal(403, 'Ce compte a ete banni', undefined, { banned: true, reason: ban });
      return sessionOf(user);
    }
    throw new Refusal(401, 'Pseudo, date de naissance ou mot de passe incorrect', 'invalid_credentials');
  });

  service.route('POST', '/auth/forgot-password', 'nobody', ({ body }) => {
    // The results are not used; the two calls are there to refuse a malformed request.
    textField(body, 'displayName');
    birthDate(body);
    // The same answer for everybody: it must not tell who has an account.
    return { message: 'Si un email de secours est enregistré pour ce compte, un lien vient de lui être envoyé.' };
  });

  service.route('GET', '/auth/unread-count', 'user', ({ userId }) => {
    let total = 0;
    // Conversations are gone through twice, as "dm" and as "group", and `isMember` decides under
    // which type one counts for this user.
    for (const [type, ids] of [
      ['flight', world.rooms.keys()],
      ['dm', world.conversations.keys()],
      ['group', world.conversations.keys()],
    ] as const) {
      for (const id of ids) if (world.isMember(userId, type, id)) total += world.unreadCount(userId, type, id);
    }
    // Other domains add their own counts through these functions, each called with the user's id.
    for (const count of world.unreadSources) total += count(userId);
    return { total };
  });

  service.route('POST', '/auth/push-debug', 'user', () => ({}));
}
