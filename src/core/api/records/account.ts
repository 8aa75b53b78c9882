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
