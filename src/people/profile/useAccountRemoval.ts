import { useAuth } from '@/core/auth/useAuth';
import { useSend } from '@/core/hooks/useSend';
import { confirm } from '@/core/ui/over/confirm';
import { useTranslation } from '@/i18n';
import { deletionFailureText } from './deletionFailure';

/** Taking the account off this phone, or out of the world; both only after a question. */
export function useAccountRemoval() {
  const { t } = useTranslation();
  const { forgetAccount, deleteAccount } = useAuth();
  const { busy, send } = useSend((failure) => deletionFailureText(failure, t('profile.deleteAccountError')));

  async function askToDelete(): Promise<void> {
    const isSure =
      (await confirm({
        title: t('profile.deleteAccountTitle'),
        message: t('profile.deleteAccountBody'),
        yes: t('profile.deleteAccountContinue'),
        isDestructive: true,
      })) &&
      (await confirm({
        title: t('profile.deleteAccountConfirmTitle'),
        message: t('profile.deleteAccountConfirmBody'),
        yes: t('profile.deleteAccountConfirm'),
        isDestructive: true,
      }));
    if (isSure) send(deleteAccount);
  }

  async function askToForget(): Promise<void> {
    const title = t('profile.forgetTitle');
    const message = t('profile.forgetBody');
    if (await confirm({ title, message, yes: t('profile.forgetConfirm'), isDestructive: true })) await forgetAccount();
  }

  return { deleting: busy, askToDelete, askToForget };
}
