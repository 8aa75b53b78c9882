import { dmApi } from '@/core/api/dmApi';
import { useSend } from '@/core/hooks/useSend';
import { Button } from '@/core/ui/Button';
import { confirm } from '@/core/ui/over/confirm';
import { useTranslation } from '@/i18n';

export function BlockButton({ userId, onBlocked }: { userId: number; onBlocked: () => void }) {
  const { t } = useTranslation();
  const { busy, send } = useSend(t('userProfile.errorBlock'));

  async function handleBlock(): Promise<void> {
    const isSure = await confirm({
      title: t('userProfile.blockConfirmTitle'),
      message: t('userProfile.blockConfirmBody'),
      yes: t('userProfile.blockConfirm'),
      isDestructive: true,
    });
    if (isSure) send((token) => dmApi.block(token, userId), onBlocked);
  }

  return <Button variant="ghost" label={t('userProfile.block')} loading={busy} onPress={() => void handleBlock()} />;
}
