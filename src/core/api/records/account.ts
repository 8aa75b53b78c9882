export interface AuthUser {
  id: number;
  display_name: string;
  avatar_url?: string | null;
  preferred_language?: string;
  account_kind?: string;
  croquettes_count?: number;
  bubble_color?: string | null;
  has_recovery_password?: boolean;
  recovery_email?: string | null;
  phone?: string | null;
  orvane_id?: string | null;
}

/** What the service sends of an account that is known already, to be merged into it: all of it, or only what is new. */
export type AuthUserCopy = Pick<AuthUser, 'id'> & Partial<AuthUser>;

/** The admin record of a pro account: kept whole and handed on to the back office. */
export interface BusinessAdmin {
  id: number;
  [field: string]: unknown;
}

export interface StoredSession {
  token: string;
  user: AuthUser;
}

export interface SavedAccount extends StoredSession {
  id: number;
  accountKind: 'personal' | 'pro';
  adminToken?: string;
  admin?: BusinessAdmin;
}
