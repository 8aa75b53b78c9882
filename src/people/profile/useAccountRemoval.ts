import { useAuth } from '@/core/auth/useAuth';
import { useSend } from '@/core/hooks/useSend';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { deletionFailureText } from './deletionFailure';

/** Taking the account off this phone, or out of the world; both only after a question. */
export function useAccountRemoval() {
  const { t } = useTranslation();
  const { forgetAccount, deleteAccount } = useAuth();
  const { busy, send } = useSend((failure) => deletionFailureText(failure, t('profile.deleteAccountError')));

  const ask = (title: string, message: string, confirm: string, onConfirm: () => unknown) =>
    void showDialog({
      title,
      message,
      buttons: [
        { label: t('common.cancel'), style: 'cancel' },
        { label: confirm, style: 'destructive', onPress: onConfirm },
      ],
    });

  const askAgain = () =>
    ask(
      t('profile.deleteAccountConfirmTitle'),
      t('profile.deleteAccountConfirmBody'),
      t('profile.deleteAccountConfirm'),
      () => send(deleteAccount),
    );

  return {
    deleting: busy,
    askToDelete: () =>
      ask(t('profile.deleteAccountTitle'), t('profile.deleteAccountBody'), t('profile.deleteAccountContinue'), askAgain),
    askToForget: () => ask(t('profile.forgetTitle'), t('profile.forgetBody'), t('profile.forgetConfirm'), forgetAccount),
  };
}
