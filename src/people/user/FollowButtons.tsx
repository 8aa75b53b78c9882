import { followApi } from '../follow/followApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { useTranslation } from '@/i18n';

/** How the user stands to this person's personal feed, and what can be done about it. */
export function FollowButtons({ navigation, route }: ScreenProps<'UserProfile'>) {
  const { userId } = route.params;
  const { t } = useTranslation();
  const { data: relation, change } = useLoaded(['follow', userId], (access) => followApi.profile(access, userId));
  const { busy, send } = useSend(t('userProfile.errorFollow'));

  const follow = () =>
    send(
      (token) => followApi.request(token, userId),
      ({ status }) =>
        change((before) => ({
          ...before,
          isFollowing: before.isFollowing || status === 'already_following',
          isPending: status === 'pending' || status === 'already_pending',
        })),
    );

  const unfollow = () =>
    send(
      (token) => followApi.unfollow(token, userId),
      () => change((before) => ({ ...before, isFollowing: false, isPending: false })),
    );

  function openFeed(): void {
    if (!relation?.room) return;
    const { id: roomId, flightNumber, flightDate } = relation.room;
    navigation.navigate('Room', { roomId, flightNumber, flightDate, contextType: 'personal' });
  }

  if (relation?.isFollowing) {
    return (
      <>
        <Button label={t('userProfile.viewFollowFeed')} onPress={openFeed} />
        <Button variant="ghost" label={t('userProfile.unfollow')} loading={busy} onPress={unfollow} />
      </>
    );
  }
  return relation?.isPending ? (
    <Button variant="ghost" label={t('userProfile.followPending')} disabled />
  ) : (
    <Button label={t('userProfile.follow')} loading={busy} onPress={follow} />
  );
}
