import { StyleSheet, View } from 'react-native';
import { senderNameOf } from '@/chat/bubble/quotes';
import { followApi } from './followApi';
import type { FollowLounge, FollowRequest } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { useUnseen } from '@/core/hooks/useUnseen';
import type { ScreenProps } from '@/core/navigation/routes';
import { SocketEvents } from '@/core/realtime/events';
import { useSocketEvents } from '@/core/realtime/useSocketEvents';
import { spacing } from '@/core/theme/scales';
import { Avatar } from '@/core/ui/Avatar';
import { Button } from '@/core/ui/Button';
import { ListPage } from '@/core/ui/ListPage';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { PauseLine } from './PauseLine';

interface FollowMe {
  lounge: FollowLounge;
  requests: FollowRequest[];
}

async function loadFollowMe(token: string): Promise<FollowMe> {
  const [lounge, { requests }] = await Promise.all([followApi.mine(token), followApi.pendingRequests(token)]);
  return { lounge, requests };
}

/** The user's own feed, and who may read it. */
export function FollowMeScreen({ navigation }: ScreenProps<'FollowMe'>) {
  const { t } = useTranslation();
  const loaded = useLoaded(['follow-me'], loadFollowMe, { staysHeld: true });
  const { untilSeen } = useUnseen();
  // What failed may have arrived all the same.
  const { busy, send } = useSend(() => void loaded.reload());
  useSocketEvents([SocketEvents.FollowRequestReceived], loaded.reload);

  const respond = (requestId: number, accept: boolean) =>
    send(
      (token) => followApi.respond(token, requestId, accept),
      () => {
        loaded.change(({ lounge, requests }) => ({
          lounge: { ...lounge, followersCount: lounge.followersCount + (accept ? 1 : 0) },
          requests: requests.filter(({ id }) => id !== requestId),
        }));
        return untilSeen();
      },
    );

  return (
    <ListPage
      loaded={loaded}
      rows={loaded.data?.requests}
      keyOf={({ id }) => `req-${id}`}
      renderRow={(request) => (
        <RequestRow request={request} disabled={busy} onAnswer={(accept) => respond(request.id, accept)} />
      )}
      header={loaded.data && <Head lounge={loaded.data.lounge} change={loaded.change} navigation={navigation} />}
      empty={{ text: t('followMe.pendingEmpty') }}
    />
  );
}

interface HeadProps {
  lounge: FollowLounge;
  change: ReturnType<typeof useLoaded<FollowMe>>['change'];
  navigation: ScreenProps<'FollowMe'>['navigation'];
}

function Head({ lounge: { room, followersCount }, change, navigation }: HeadProps) {
  const { t } = useTranslation();
  const { id: roomId, flightNumber, flightDate, pausedAt } = room;
  return (
    <View style={styles.head}>
      <Text variant="h2">{t('followMe.title')}</Text>
      <Text color="secondary">{t('followMe.followersCount', { count: followersCount })}</Text>
      <Button
        label={t('followMe.viewMyFeed')}
        onPress={() => navigation.navigate('Room', { roomId, flightNumber, flightDate, contextType: 'personal' })}
      />
      <Button
        variant="ghost"
        label={t('followMe.shareLink')}
        onPress={() => navigation.navigate('Invite', { roomId, mode: 'follow' })}
      />
      <Button variant="ghost" label={t('followMe.findSomeone')} onPress={() => navigation.navigate('UserSearch')} />
      <PauseLine
        pausedAt={pausedAt}
        onChange={(now) =>
          change((before) => ({ ...before, lounge: { ...before.lounge, room: { ...before.lounge.room, pausedAt: now } } }))
        }
      />
      <Text variant="h3">{t('followMe.pendingTitle')}</Text>
    </View>
  );
}

interface RequestRowProps {
  request: FollowRequest;
  disabled: boolean;
  onAnswer: (accept: boolean) => void;
}

function RequestRow({ request, disabled, onAnswer }: RequestRowProps) {
  const { t } = useTranslation();
  const { follower_id, follower_name, follower_avatar_url } = request;
  return (
    <ListRow
      start={<Avatar userId={follower_id} displayName={follower_name} avatarUrl={follower_avatar_url} size={36} />}
      title={senderNameOf(follower_id, follower_name)}
    >
      <View style={styles.answers}>
        <TextLink disabled={disabled} onPress={() => onAnswer(true)}>
          {t('followMe.accept')}
        </TextLink>
        <TextLink color="danger" disabled={disabled} onPress={() => onAnswer(false)}>
          {t('followMe.decline')}
        </TextLink>
      </View>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  head: { gap: spacing.sm },
  answers: { flexDirection: 'row', gap: spacing.md },
});
