import type { AuthUser, SavedAccount, StoredSession } from '@/core/api/records/account';

export const isPro = (user: AuthUser | null | undefined) => user?.account_kind === 'pro';

export const withoutAccount = (accounts: readonly SavedAccount[], id: number) =>
  accounts.filter((account) => account.id !== id);

export const withAccount = (accounts: readonly SavedAccount[], account: SavedAccount) => [
  ...withoutAccount(accounts, account.id),
  account,
];

/** The entry of an account that steps back; a pro account keeps its way into the back office. */
export function savedAccountOf({ token, user }: StoredSession, former?: SavedAccount): SavedAccount {
  const { adminToken, admin } = former ?? {};
  return {
    id: user.id,
    token,
    user,
    accountKind: isPro(user) ? 'pro' : 'personal',
    ...(adminToken && { adminToken }),
    ...(admin && { admin }),
  };
}

/** Who takes over when the active account ends. */
export function successorIn(accounts: readonly SavedAccount[], leftOut?: number): SavedAccount | undefined {
  const others = accounts.filter((account) => account.id !== leftOut);
  return others.find((account) => account.accountKind === 'personal') ?? others[0];
}

/** An interrupted switch can leave the active personal account in the list, where only the others belong. */
export function accountsToShow(accounts: readonly SavedAccount[], active: AuthUser | null): readonly SavedAccount[] {
  const isLeftOver = (account: SavedAccount) => account.id === active?.id && account.accountKind === 'personal';
  return accounts.some(isLeftOver) ? accounts.filter((account) => !isLeftOver(account)) : accounts;
}
