import { useEffect, useEffectEvent, useState } from 'react';
import { datingApi } from '@/core/api/datingApi';
import { errorMessage } from '@/core/api/errorTexts';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { confirm } from '@/core/ui/over/confirm';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';

/** The anonymous cards of those among the members who look for somebody, and a way to show interest. */
export function useDatingCards(roomId: number, memberIds: readonly number[], isWanted: boolean) {
  const { token, user } = useAuth();
  const { t } = useTranslation();
  const [sendingTo, setSendingTo] = useState<number | null>(null);
  const others = memberIds.filter((id) => id !== user?.id).sort((one, other) => one - other);
  const { data: cards = [], change, reload } = useLoaded(
    isWanted ? ['dating-cards', roomId] : null,
    async (access) => (await datingApi.roomVignettes(access, others)).profiles,
    { onCall: true },
  );
  // Somebody who joins adds a card; those in view stay meanwhile.
  const read = useEffectEvent(() => void reload());
  const company = others.join();
  useEffect(() => {
    if (company) read();
  }, [company]);

  async function send(userId: number): Promise<void> {
    if (!token || sendingTo !== null) return;
    setSendingTo(userId);
    try {
      await datingApi.sendRequest(token, userId);
      change((before) => before.map((card) => (card.userId === userId ? { ...card, requestStatus: 'pending_sent' } : card)));
    } catch (failure) {
      void showDialog({ title: t('common.error'), message: errorMessage(failure, t('dating.errorSendRequest')) });
    }
    setSendingTo(null);
  }

  async function offerRequest(userId: number): Promise<void> {
    const title = t('dating.vignetteConfirmTitle');
    const message = t('dating.vignetteConfirmBody');
    if (await confirm({ title, message, yes: t('dating.interested') })) await send(userId);
  }

  return { cards, sendingTo, offerRequest };
}
