import { dmApi } from '@/core/api/dmApi';
import { useSend } from '@/core/hooks/useSend';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';

export function BlockButton({ userId, onBlocked }: { userId: number; onBlocked: () => void }) {
  const { t } = useTranslation();
  const { busy, send } = useSend(t('userProfile.errorBlock'));

  const handleBlock = () =>
    void showDialog({
      title: t('userProfile.blockConfirmTitle'),
      message: t('userProfile.blockConfirmBody'),
      buttons: [
        { label: t('common.cancel'), style: 'cancel' },
        {
          label: t('userProfile.blockConfirm'),
          style: 'destructive',
          onPress: () => send((token) => dmApi.block(token, userId), onBlocked),
        },
      ],
    });

  return <Button variant="ghost" label={t('userProfile.block')} loading={busy} onPress={handleBlock} />;
}
