import { dmApi } from '@/core/api/dmApi';
import { errorMessage } from '@/core/api/errorTexts';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';

export function BlockButton({ userId, onBlocked }: { userId: number; onBlocked: () => void }) {
  const { t } = useTranslation();
  const { token } = useAuth();
  const { busy, run } = useBusyAction();

  async function confirmBlock(): Promise<void> {
    if (!token) return;
    await dmApi.block(token, userId);
    onBlocked();
  }

  const handleBlock = () =>
    void showDialog({
      title: t('userProfile.blockConfirmTitle'),
      message: t('userProfile.blockConfirmBody'),
      buttons: [
        { label: t('common.cancel'), style: 'cancel' },
        {
          label: t('userProfile.blockConfirm'),
          style: 'destructive',
          onPress: () =>
            run(
              confirmBlock,
              (failure) =>
                void showDialog({ title: t('common.error'), message: errorMessage(failure, t('userProfile.errorBlock')) }),
            ),
        },
      ],
    });

  return <Button variant="ghost" label={t('userProfile.block')} loading={busy} onPress={handleBlock} />;
}
