import type { SavedAccount } from '@/core/api/records/account';
import { useAuth } from '@/core/auth/useAuth';
import { useSend } from '@/core/hooks/useSend';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';

/** The other accounts of this device, and the way into them. */
export function useAccountSwitch() {
  const { t } = useTranslation();
  const { user, savedAccounts, switchAccount } = useAuth();
  const { send } = useSend();
  const others = savedAccounts.filter(({ id }) => id !== user?.id);
  const isPro = user?.account_kind === 'pro';
  const counterpart = others.find(({ accountKind }) => accountKind === (isPro ? 'personal' : 'pro'));

  const switchTo = ({ id }: SavedAccount) => send(() => switchAccount(id));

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
