import { useRef, useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { deletionFailureText } from './deletionFailure';

/** Taking the account off this phone, or out of the world; both only after a question. */
export function useAccountRemoval() {
  const { t } = useTranslation();
  const { forgetAccount, deleteAccount } = useAuth();
  const running = useRef(false);
  const [deleting, setDeleting] = useState(false);

  const ask = (title: string, message: string, confirm: string, onConfirm: () => unknown) =>
    void showDialog({
      title,
      message,
      buttons: [
        { label: t('common.cancel'), style: 'cancel' },
        { label: confirm, style: 'destructive', onPress: onConfirm },
      ],
    });

  async function confirmDeletion(): Promise<void> {
    // Not the drawn state: the question may have stood there since before the deletion began.
    if (running.current) return;
    running.current = true;
    setDeleting(true);
    try {
      await deleteAccount();
    } catch (failure) {
      const message = deletionFailureText(failure, t('profile.deleteAccountError'));
      void showDialog({ title: t('common.error'), message });
    }
    running.current = false;
    setDeleting(false);
  }

  const askAgain = () =>
    ask(
      t('profile.deleteAccountConfirmTitle'),
      t('profile.deleteAccountConfirmBody'),
      t('profile.deleteAccountConfirm'),
      confirmDeletion,
    );

  return {
    deleting,
    askToDelete: () =>
      ask(t('profile.deleteAccountTitle'), t('profile.deleteAccountBody'), t('profile.deleteAccountContinue'), askAgain),
    askToForget: () => ask(t('profile.forgetTitle'), t('profile.forgetBody'), t('profile.forgetConfirm'), forgetAccount),
  };
}
