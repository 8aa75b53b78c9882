import { apiErrorStatus } from '@/core/api/errorTexts';
import { nutritionApi } from '@/core/api/nutritionApi';
import type { CoachProfile } from '@/core/api/records/coaching';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useLoaded } from '@/core/hooks/useLoaded';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { priceOf } from './coachRules';

async function findCoach(coachUserId: number): Promise<CoachProfile | null> {
  try {
    return (await nutritionApi.getPublicCoach(coachUserId)).coach ?? null;
  } catch (failure) {
    if (apiErrorStatus(failure) === 404) return null;
    throw failure;
  }
}

async function load(token: string, coachUserId: number) {
  const [coach, mine] = await Promise.all([
    findCoach(coachUserId),
    nutritionApi.getMyCoachInfo(token).catch(() => null),
  ]);
  return { coach, myCoachId: mine?.user_id };
}

/** One coach's public page, and the follow-up that the user begins or ends there. */
export function useCoach(coachUserId: number, onRevoked: () => unknown) {
  const { t } = useTranslation();
  const { token } = useAuth();
  const choosing = useBusyAction();
  const revoking = useBusyAction();
  const { data, failure, reload, change } = useLoaded(['coach', coachUserId], (access) => load(access, coachUserId), {
    onFocus: false,
  });
  const coach = data?.coach;
  const name = coach?.display_name ?? '';
  const explain = (message: string) => () => void showDialog({ title: t('nutrition.errorGeneric'), message });

  const subscribe = () =>
    choosing.run(async () => {
      if (!coach || !token) return;
      await nutritionApi.subscribeToCoach(coach.user_id, token);
      change((held) => ({ ...held, myCoachId: coach.user_id }));
      void showDialog({ title: t('nutrition.coachProfileChosenTitle'), message: t('nutrition.coachProfileChosenMsg', { name }) });
    }, explain(t('nutrition.coachSelectError')));

  const revoke = () =>
    revoking.run(async () => {
      if (!token) return;
      await nutritionApi.revokeCoach(token);
      change((held) => ({ ...held, myCoachId: undefined }));
      void showDialog({
        title: t('nutrition.coachRevoked'),
        message: t('nutrition.coachRevokedMsg'),
        buttons: [{ label: t('common.ok'), onPress: onRevoked }],
      });
    }, explain(t('nutrition.coachRevokeError')));

  function handleChoose(): void {
    const price = coach && priceOf(coach);
    const message = [
      t('nutrition.coachProfileChooseMsg', { name }),
      price && t('nutrition.coachProfilePriceLine', { price }),
      t('nutrition.coachProfileChooseEnd'),
    ];
    void showDialog({
      title: t('nutrition.coachProfileChooseTitle'),
      message: message.filter(Boolean).join('\n\n'),
      buttons: [
        { label: t('nutrition.cancel'), style: 'cancel' },
        { label: t('nutrition.confirm'), onPress: subscribe },
      ],
    });
  }

  function handleRevoke(): void {
    void showDialog({
      title: t('nutrition.coachProfileRevokeTitle'),
      message: t('nutrition.coachProfileRevokeMsg', { name }),
      buttons: [
        { label: t('nutrition.cancel'), style: 'cancel' },
        { label: t('nutrition.coachProfileRevokeConfirm'), style: 'destructive', onPress: revoke },
      ],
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
