/*
 * Builds the requests that create, read, change and recover an account, and those that open a
 * business session for it. Calls made before there is a session pass null in place of a token and
 * prove the user by the fields in the body. Most calls also hand `request` a record describing the
 * answer, and the compile-time types follow from these records.
 */
import { AuthUser, AuthUserCopy, BusinessAdmin, StoredSession } from './records/account';
import { json, request } from './request';
import { number, optional, record, text, type Of } from './shapes';

/** What a user may change about the account, one field at a time. */
type AccountChange =
  | { pushToken: string | null }
  | { preferredLanguage: string }
  | { displayName: string }
  | { avatarUrl: string }
  | { bubbleColor: string }
  | { recoveryEmail: string };

/**
 * Only the legal name is needed for the upgrade; the rest may be left out.
 */
interface ProAccountFields {
  legalName: string;
  taxId?: string;
  entityType?: string;
  city?: string;
}

/**
 * The type is derived from the record of the same name, so a field added to the record reaches
 * both.
 */
type AdminSession = Of<typeof AdminSession>;
const AdminSession = record({
  token: text,
  admin: BusinessAdmin,
});

export const authApi = {
  deviceSignup: (displayName: string, dateOfBirth?: string) =>
    request('/auth/device-signup', json('POST', { displayName, dateOfBirth }), null, StoredSession),
  // The answer may bring a `refreshedToken`. Nothing is stored here, so a caller that wants to go
  // on with it has to pick it up.
  getMe: (token: string) =>
    request('/auth/me', {}, token, record({ user: AuthUserCopy, refreshedToken: optional(text) })),
  deleteMe: (token: string) => request('/auth/me', json('DELETE', { confirm: true }), token),
  // `AccountChange` is a union with one field per branch. The user may be missing from the answer,
  // so callers can't count on getting the changed account back.
  updateMe: (token: string, change: AccountChange) =>
    request('/auth/me', json('PATCH', change), token, record({ user: optional(AuthUserCopy) })),
  setRecovery: (token: string, password: string, dateOfBirth: string) =>
    request(
      '/auth/set-recovery',
      json('POST', { password, dateOfBirth }),
      token,
      record({ user: optional(AuthUserCopy) }),
    ),
  loginOtherDevice: (displayName: string, dateOfBirth: string, password: string) =>
    request('/auth/login-other-device', json('POST', { displayName, dateOfBirth, password }), null, StoredSession),
  forgotPassword: (displayName: string, dateOfBirth: string) =>
    request('/auth/forgot-password', json('POST', { displayName, dateOfBirth }), null, record({ message: text })),
  unreadCount: (token: string) => request('/auth/unread-count', {}, token, record({ total: number })),
  // Spreading the fields of `AdminSession` gives one flat answer with `token`, `admin` and `user`
  // side by side, not a session nested in it.
  upgradeToPro: (token: string, fields: ProAccountFields) =>
    request(
      '/auth/upgrade-to-pro',
      json('POST', fields),
      token,
      record({ ...AdminSession.fields, user: AuthUserCopy }),
    ),
  proSession: (token: string) => request('/auth/pro-session', { method: 'POST' }, token, AdminSession),
  // One answer carries two tokens, `passengerToken` and `adminToken`, which must be kept apart.
  reconnectPro: (email: string, password: string) =>
    request(
      '/admin/auth/reconnect-mobile',
      json('POST', { email, password }),
      null,
      record({ user: AuthUser, passengerToken: text, adminToken: text, admin: BusinessAdmin }),
    ),
  /** The address that opens the back office, or why there is none. */
  getAdminToken: (token: string) =>
    request(
      '/passenger/auth/admin-token',
      { method: 'POST' },
      token,
      record({ adminUrl: optional(text), error: optional(text) }),
    ),
};
