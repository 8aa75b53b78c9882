import { useEffect, useEffectEvent, useState } from 'react';
import { datingApi } from '@/core/api/datingApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { confirm } from '@/core/ui/over/confirm';
import { useTranslation } from '@/i18n';
import { useAwaited } from '../../frame/firstPicture';

/** The anonymous cards of those among the members who look for somebody, and a way to show interest. */
export function useDatingCards(roomId: number, memberIds: readonly number[], isWanted: boolean, isShown: boolean) {
  const { user } = useAuth();
  const { t } = useTranslation();
  const { busy, send } = useSend(t('dating.errorSendRequest'));
  const [asked, setAsked] = useState<number | null>(null);
  const others = memberIds.filter((id) => id !== user?.id).sort((one, other) => one - other);
  const { data, failure, change, reload } = useLoaded(
    isWanted ? ['dating-cards', roomId] : null,
    async (access) => (await datingApi.roomVignettes(access, others)).profiles,
    { onCall: true, afterBreaks: others.length > 0, staysHeld: true },
  );
  // Nobody is asked about in a room of one's own.
  useAwaited(isWanted && isShown && !data && !failure && (memberIds.length === 0 || others.length > 0));
  // Somebody who joins adds a card; those in view stay meanwhile.
  const read = useEffectEvent(() => void reload());
  const company = others.join();
  useEffect(() => {
    if (company) read();
  }, [company]);

  async function offerRequest(userId: number): Promise<void> {
    const title = t('dating.vignetteConfirmTitle');
    const message = t('dating.vignetteConfirmBody');
    if (!(await confirm({ title, message, yes: t('dating.interested') }))) return;
    send(
      (token) => {
        setAsked(userId);
        return datingApi.sendRequest(token, userId);
      },
      () => change((before) => before.map((card) => (card.userId === userId ? { ...card, requestStatus: 'pending_sent' } : card))),
    );
  }

  return { isKnown: data !== undefined, cards: data ?? [], sendingTo: busy ? asked : null, offerRequest };
}
