import { apiErrorCode, apiErrorStatus } from '@/core/api/errorTexts';
import { ReadableError } from '@/core/api/ReadableError';
import type { AuthUserCopy, BusinessAdmin, SavedAccount } from '@/core/api/records/account';
import { isSilent } from '@/core/api/unanswered';
import i18n from '@/i18n';
import type { ActiveSession } from './activeSession';
import { isPro, savedAccountOf, withAccount } from './savedAccounts';
import type { SessionServices } from './sessionServices';
import type { SessionState } from './sessionState';
import type { UnfinishedPro } from '../sessionStore';

interface ProAnswer {
  token: string;
  admin: BusinessAdmin;
  user?: AuthUserCopy;
}

function proEntry({ token, user }: UnfinishedPro, answer: ProAnswer): SavedAccount {
  return {
    id: user.id,
    token,
    user: { ...user, ...answer.user, account_kind: 'pro' },
    accountKind: 'pro',
    adminToken: answer.token,
    admin: answer.admin,
  };
}

/** The service itself has decided; a 401 without a code may be a hotel's network asking for its own sign-in. */
const isRefusal = (failure: unknown) =>
  !isSilent(failure) || (apiErrorStatus(failure) === 401 && apiErrorCode(failure) !== null);

/**
 * The one pro account of a device: signed up, upgraded, then stored. What is begun is kept until the end,
 * so that neither a failure nor a closed app leaves a company account behind that nobody can reach.
 */
export function createProAccounts(
  state: SessionState,
  session: ActiveSession,
  { store, auth, navigation }: SessionServices,
  confirmNewAccount: (prompt: 'business.confirmCreatePro') => Promise<void>,
) {
  let unfinished: (UnfinishedPro & { tried?: boolean; answer?: ProAnswer }) | null = null;

  async function begin(legalName: string): Promise<NonNullable<typeof unfinished>> {
    if (unfinished?.legalName !== legalName) {
      unfinished = { legalName, ...(await auth.deviceSignup(legalName)) };
    }
    const { token, user } = unfinished;
    await store.saveUnfinishedPro({ legalName, token, user });
    return unfinished;
  }

  async function upgrade(account: NonNullable<typeof unfinished>, fields: Parameters<typeof auth.upgradeToPro>[1]) {
    const triedBefore = account.tried;
    account.tried = true;
    try {
      return await auth.upgradeToPro(account.token, fields);
    } catch (failure) {
      // The first answer may have been lost on its way: then the account is a pro account already.
      const opened = triedBefore && isRefusal(failure) ? await auth.proSession(account.token).catch(() => null) : null;
      if (!opened) throw failure;
      return opened;
    }
  }

  /** The same person goes on reading, so the new account speaks the language of the former one. */
  async function keepLanguage({ id, token, user }: SavedAccount, preferredLanguage: string | undefined): Promise<void> {
    if (!preferredLanguage || user.preferred_language === preferredLanguage) return;
    const answer = await auth.updateMe(token, { preferredLanguage }).catch(() => null);
    if (answer) await session.mergeUser(id, answer.user);
  }

  async function storeAndOpen(pro: SavedAccount): Promise<void> {
    // The user may have logged out while the service was answering.
    const personal = state.get().active ?? state.get().locked;
    await session.takeOver(pro, async () => {
      const savedAccounts = await store.updateSavedAccounts((accounts) =>
        withAccount(personal ? withAccount(accounts, savedAccountOf(personal)) : accounts, pro),
      );
      await store.saveSession(pro.token, pro.user);
      return { savedAccounts, businessUnlocked: true };
    });
    navigation.pruneAfterAccountChange(pro.id);
    void keepLanguage(pro, personal?.user.preferred_language);
  }

  async function createProAccount(legalName: string, taxId?: string, entityType?: string, city?: string): Promise<void> {
    const { active, savedAccounts } = state.get();
    if (isPro(active?.user)) return;
    if (savedAccounts.some(({ id, accountKind }) => accountKind === 'pro' && id !== unfinished?.user.id)) {
      throw new ReadableError(i18n.t('business.errorProAlreadyExists'));
    }
    const digits = taxId?.replace(/\D/g, '').length ?? 0;
    if (taxId?.trim() && (digits < 5 || digits > 15)) throw new ReadableError(i18n.t('business.errorTaxIdLength'));
    await confirmNewAccount('business.confirmCreatePro');

    const account = await begin(legalName);
    account.answer ??= await upgrade(account, { legalName, taxId, entityType, city });
    const pro = proEntry(account, account.answer);
    await session.inTurn(() => storeAndOpen(pro));
    unfinished = null;
    await store.saveUnfinishedPro(null).catch(() => {});
  }

  /** After a start: puts an account on the list whose upgrade went through while the app was ending. */
  async function finishInterrupted(): Promise<void> {
    const begun = await store.loadUnfinishedPro().catch(() => null);
    if (!begun) return;
    try {
      const hasPro = (accounts: readonly SavedAccount[]) => accounts.some(({ accountKind }) => accountKind === 'pro');
      if (!hasPro(state.get().savedAccounts)) {
        const pro = proEntry(begun, await auth.proSession(begun.token));
        const savedAccounts = await store.updateSavedAccounts((accounts) => (hasPro(accounts) ? accounts : [...accounts, pro]));
        state.set({ savedAccounts });
      }
    } catch (failure) {
      if (!isRefusal(failure)) {
        unfinished ??= { ...begun, tried: true };
        return;
      }
    }
    await store.saveUnfinishedPro(null).catch(() => {});
  }

  return { createProAccount, finishInterrupted };
}
