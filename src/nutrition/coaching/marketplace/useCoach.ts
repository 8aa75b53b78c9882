import { useEffect, useRef } from 'react';
import { ifFound } from '@/core/api/errorTexts';
import { nutritionApi } from '../../shared/nutritionApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { confirm } from '@/core/ui/over/confirm';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { failed } from '@/nutrition/shared/failed';
import { priceOf } from './coachRules';

async function load(token: string, coachUserId: number, knownCoachId: number | undefined) {
  const [found, myCoachId] = await Promise.all([
    ifFound(nutritionApi.getPublicCoach(coachUserId)),
    nutritionApi.getMyCoachInfo(token).then(
      (mine) => mine?.user_id,
      () => knownCoachId,
    ),
  ]);
  return { coach: found?.coach ?? null, myCoachId };
}

/** One coach's public page, and the follow-up that the user begins or ends there. */
export function useCoach(coachUserId: number, onRevoked: () => unknown) {
  const { t } = useTranslation();
  const choosing = useSend(failed(t('nutrition.coachSelectError')));
  const revoking = useSend(failed(t('nutrition.coachRevokeError')));
  // Read again on a weak line, the own coach must not turn into one to be chosen.
  const known = useRef<number>(undefined);
  const { data, failure, reload, change } = useLoaded(
    ['coach', coachUserId],
    (access) => load(access, coachUserId, known.current),
    { onFocus: false, afterBreaks: true },
  );
  useEffect(() => void (known.current = data?.myCoachId), [data]);
  const coach = data?.coach;
  const name = coach?.display_name ?? '';

  async function handleChoose(): Promise<void> {
    if (!coach) return;
    const price = priceOf(coach);
    const message = [
      t('nutrition.coachProfileChooseMsg', { name }),
      price && t('nutrition.coachProfilePriceLine', { price }),
      t('nutrition.coachProfileChooseEnd'),
    ];
    const isSure = await confirm({
      title: t('nutrition.coachProfileChooseTitle'),
      message: message.filter(Boolean).join('\n\n'),
      yes: t('nutrition.confirm'),
    });
    if (!isSure) return;
    choosing.send(
      (token) => nutritionApi.subscribeToCoach(coach.user_id, token),
      () => {
        change((held) => ({ ...held, myCoachId: coach.user_id }));
        void showDialog({ title: t('nutrition.coachProfileChosenTitle'), message: t('nutrition.coachProfileChosenMsg', { name }) });
      },
      {
        attempt: {
          place: 'choice of a coach',
          of: [coach.user_id],
          isUnmistakable: true,
          async find(token) {
            const mine = (await nutritionApi.getMyCoachInfo(token))?.user_id;
            return mine === coach.user_id ? [{ id: mine }] : [];
          },
        },
      },
    );
  }

  async function handleRevoke(): Promise<void> {
    const isSure = await confirm({
      title: t('nutrition.coachProfileRevokeTitle'),
      message: t('nutrition.coachProfileRevokeMsg', { name }),
      yes: t('nutrition.coachProfileRevokeConfirm'),
      isDestructive: true,
    });
    if (!isSure) return;
    revoking.send(nutritionApi.revokeCoach, () => {
      change((held) => ({ ...held, myCoachId: undefined }));
      void showDialog({ title: t('nutrition.coachRevoked'), message: t('nutrition.coachRevokedMsg') }).then(onRevoked);
    });
  }

  return {
    /** Null for one who is gone, undefined until it is known. */
    coach,
    failure,
    reload,
    isMine: coach !== undefined && coach !== null && data?.myCoachId === coach.user_id,
    isChoosing: choosing.busy,
    isRevoking: revoking.busy,
    handleChoose,
    handleRevoke,
  };
}
