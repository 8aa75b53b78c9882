import { errorMessage } from '@/core/api/errorTexts';
import type { SavedAccount } from '@/core/api/records/account';
import { useAuth } from '@/core/auth/useAuth';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';

/** The other accounts of this device, and the way into them. */
export function useAccountSwitch() {
  const { t } = useTranslation();
  const { user, savedAccounts, switchAccount } = useAuth();
  const others = savedAccounts.filter(({ id }) => id !== user?.id);
  const isPro = user?.account_kind === 'pro';
  const counterpart = others.find(({ accountKind }) => accountKind === (isPro ? 'personal' : 'pro'));

  function switchTo({ id }: SavedAccount): void {
    switchAccount(id).catch((failure: unknown) =>
      showDialog({
        title: t('common.error'),
        message: errorMessage(failure, t('common.unknownError')),
      }),
    );
  }

  function switchKind(): void {
    if (counterpart) switchTo(counterpart);
    else {
      void showDialog({
        title: t('business.personalAccountNotFoundTitle'),
        message: t('business.personalAccountNotFoundBody'),
      });
    }
  }

  return {
    firstOther: others[0],
    switchTo,
    /** Between the personal and the company account; a personal one without a company has no such switch. */
    switchKind: isPro || counterpart ? switchKind : undefined,
  };
}
