import type { AuthUser, AuthUserCopy, BusinessAdmin, StoredSession } from './records/account';
import { json, request } from './request';

/** What a user may change about the account, one field at a time. */
type AccountChange =
  | { pushToken: string | null }
  | { preferredLanguage: string }
  | { displayName: string }
  | { avatarUrl: string }
  | { bubbleColor: string }
  | { recoveryEmail: string };

interface ProAccountFields {
  legalName: string;
  taxId?: string;
  entityType?: string;
  city?: string;
}

interface AdminSession {
  token: string;
  admin: BusinessAdmin;
}

export const authApi = {
  deviceSignup: (displayName: string, dateOfBirth?: string) =>
    request<StoredSession>('/auth/device-signup', json('POST', { displayName, dateOfBirth })),
  getMe: (token: string) => request<{ user: AuthUserCopy; refreshedToken?: string }>('/auth/me', {}, token),
  deleteMe: (token: string) => request('/auth/me', json('DELETE', { confirm: true }), token),
  updateMe: (token: string, change: AccountChange) =>
    request<{ user?: AuthUserCopy }>('/auth/me', json('PATCH', change), token),
  setRecovery: (token: string, password: string, dateOfBirth: string) =>
    request<{ user?: AuthUserCopy }>('/auth/set-recovery', json('POST', { password, dateOfBirth }), token),
  loginOtherDevice: (displayName: string, dateOfBirth: string, password: string) =>
    request<StoredSession>('/auth/login-other-device', json('POST', { displayName, dateOfBirth, password })),
  forgotPassword: (displayName: string, dateOfBirth: string) =>
    request<{ message: string }>('/auth/forgot-password', json('POST', { displayName, dateOfBirth })),
  unreadCount: (token: string) => request<{ total: number }>('/auth/unread-count', {}, token),
  upgradeToPro: (token: string, fields: ProAccountFields) =>
    request<AdminSession & { user: AuthUserCopy }>('/auth/upgrade-to-pro', json('POST', fields), token),
  proSession: (token: string) => request<AdminSession>('/auth/pro-session', { method: 'POST' }, token),
  reconnectPro: (email: string, password: string) =>
    request<{ user: AuthUser; passengerToken: string; adminToken: string; admin: BusinessAdmin }>(
      '/admin/auth/reconnect-mobile',
      json('POST', { email, password }),
    ),
  /** The address that opens the back office, or why there is none. */
  getAdminToken: (token: string) =>
    request<{ adminUrl?: string; error?: string }>('/passenger/auth/admin-token', { method: 'POST' }, token),
};
