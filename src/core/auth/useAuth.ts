import { createContext, use } from 'react';
import type { AuthUser, SavedAccount } from '@/core/api/records/account';
import type { BusinessRoom } from '../api/records/businessRoom';

export interface CreateAccountOptions {
  skipBiometricCheck?: boolean;
}

/** One consistent view of the accounts: the token and the user are always of the same account. */
export interface AuthContextValue {
  user: AuthUser | null;
  token: string | null;
  isLoading: boolean;
  storageReadFailed: boolean;
  retryStorageRead: () => void;

  isLocked: boolean;
  pendingDisplayName: string | null;
  banInfo: { reason: string | null } | null;

  createAccount: (displayName: string, dateOfBirth?: string, options?: CreateAccountOptions) => Promise<void>;
  loginOtherDevice: (displayName: string, dateOfBirth: string, password: string) => Promise<void>;
  setRecoveryPassword: (password: string, dateOfBirth: string) => Promise<void>;
  unlock: () => Promise<void>;
  setDisplayName: (value: string) => Promise<void>;
  setAvatarUrl: (value: string) => Promise<void>;
  setPreferredLanguage: (value: string) => Promise<void>;
  setBubbleColor: (value: string) => Promise<void>;
  setRecoveryEmail: (value: string) => Promise<void>;
  /** For what the service has changed in the user by itself. */
  refreshProfile: () => Promise<void>;
  logout: () => void;
  forgetAccount: () => Promise<void>;
  deleteAccount: () => Promise<void>;
  dismissBan: () => void;

  justCreatedAccount: boolean;
  clearJustCreatedAccount: () => void;

  savedAccounts: readonly SavedAccount[];
  switchAccount: (accountId: number) => Promise<void>;

  businessAdminToken: string | null;
  businessSessionError: string | null;
  refreshBusinessSession: () => void;
  /** Waits for the token that takes the place of a refused or a missing one of this user's; null when none comes. */
  replaceBusinessToken: (userId: number, refused: string | null) => Promise<string | null>;
  businessUnlocked: boolean;
  isBusinessLocked: () => boolean;
  unlockBusiness: () => void;
  lockBusiness: () => void;
  createProAccount: (legalName: string, taxId?: string, entityType?: string, city?: string) => Promise<void>;
  createBusinessRoom: () => Promise<BusinessRoom>;

  biometricSkipped: boolean;
  skipBiometric: () => Promise<void>;
  enableBiometric: () => Promise<void>;
}

export const AuthContext = createContext<AuthContextValue | null>(null);

export function useAuth(): AuthContextValue {
  const value = use(AuthContext);
  if (!value) throw new Error("useAuth doit etre utilise a l'interieur d'un AuthProvider");
  return value;
}
