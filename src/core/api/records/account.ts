import { flag, given, id, maybe, number, optional, partial, record, text, type Of } from '../shapes';

export type AuthUser = Of<typeof AuthUser>;
export const AuthUser = record({
  id,
  display_name: text,
  avatar_url: maybe(text),
  preferred_language: optional(text),
  account_kind: optional(text),
  croquettes_count: optional(number),
  bubble_color: maybe(text),
  has_recovery_password: optional(flag),
  recovery_email: maybe(text),
  phone: maybe(text),
  orvane_id: maybe(given<string>()),
});

/** What the service sends of an account that is known already, to be merged into it: all of it, or only what is new. */
export type AuthUserCopy = Of<typeof AuthUserCopy>;
export const AuthUserCopy = record({ ...partial(AuthUser).fields, id });

/** The admin record of a pro account: kept whole and handed on to the back office. */
export interface BusinessAdmin extends Of<typeof BusinessAdmin> {
  [field: string]: unknown;
}
export const BusinessAdmin = record({ id });

export type StoredSession = Of<typeof StoredSession>;
export const StoredSession = record({
  token: text,
  user: AuthUser,
});

export interface SavedAccount extends StoredSession {
  id: number;
  accountKind: 'personal' | 'pro';
  adminToken?: string;
  admin?: BusinessAdmin;
}
