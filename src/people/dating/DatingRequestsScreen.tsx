import { StyleSheet, View } from 'react-native';
import { datingApi } from '@/core/api/datingApi';
import { errorMessage } from '@/core/api/errorTexts';
import type { DatingRequestRecord } from '@/core/api/records/dating';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { useUnseen } from '@/core/hooks/useUnseen';
import type { ScreenProps } from '@/core/navigation/routes';
import { SocketEvents } from '@/core/realtime/events';
import { useSocketEvents } from '@/core/realtime/useSocketEvents';
import { spacing } from '@/core/theme/scales';
import { Avatar } from '@/core/ui/Avatar';
import { Card } from '@/core/ui/Card';
import { ListPage } from '@/core/ui/ListPage';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';

export function DatingRequestsScreen({ navigation }: ScreenProps<'DatingRequests'>) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const {
    data: requests,
    failure,
    reload,
    change,
  } = useLoaded(['dating-requests'], async (access) => (await datingApi.pendingRequests(access)).requests);
  const { untilSeen } = useUnseen();
  const { busy, send } = useSend((refusal) => {
    // The answer may have arrived all the same.
    void reload();
    return errorMessage(refusal, t('common.unknownError'));
  });
  useSocketEvents([SocketEvents.DatingRequestReceived, SocketEvents.DatingMatched], reload);

  const respond = ({ id, sender_id, sender_name }: DatingRequestRecord, accept: boolean) =>
    send(
      (token) => datingApi.respond(token, id, accept),
      ({ dmRoomId }) => {
        change((all) => all.filter((request) => request.id !== id));
        if (accept && dmRoomId && navigation.isFocused()) {
          navigation.navigate('DmChat', { dmRoomId, otherUserId: sender_id, otherDisplayName: sender_name });
        }
        return untilSeen();
      },
    );

  const received = (requests ?? []).filter(({ recipient_id }) => recipient_id === user?.id);
  const sent = (requests ?? []).filter(({ sender_id }) => sender_id === user?.id);
  const title = (text: string) => (
    <Text key={text} variant="h3">
      {text}
    </Text>
  );
  const nobody = (text: string) => (
    <Text key={text} color="secondary">
      {text}
    </Text>
  );
  const rows = [
    title(t('dating.receivedTitle')),
    ...received.map((request) => (
      <Card key={`req-${request.id}`} style={styles.request}>
        <Avatar
          userId={request.sender_id}
          displayName={request.sender_name}
          avatarUrl={request.sender_avatar_url}
          size={36}
        />
        <Text numberOfLines={2} style={styles.name}>
          {request.sender_name || `#${request.sender_id}`}
        </Text>
        <View style={styles.answers}>
          <TextLink disabled={busy} onPress={() => respond(request, true)}>
            {t('dating.accept')}
          </TextLink>
          <TextLink color="danger" disabled={busy} onPress={() => respond(request, false)}>
            {t('dating.decline')}
          </TextLink>
        </View>
      </Card>
    )),
    ...(received.length === 0 ? [nobody(t('dating.receivedEmpty'))] : []),
    title(t('dating.sentTitle')),
    ...sent.map(({ id, recipient_id, recipient_name }) => (
      <Text key={id}>{t('dating.waitingFor', { name: recipient_name || `#${recipient_id}` })}</Text>
    )),
    ...(sent.length === 0 ? [nobody(t('dating.sentEmpty'))] : []),
  ];
  return (
    <ListPage
      loaded={{ failure, reload }}
      rows={requests && rows}
      keyOf={({ key }) => key!}
      renderRow={(row) => row}
      contentStyle={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  list: { gap: spacing.md, paddingTop: 0 },
  // On a narrow phone the answers go below the name.
  request: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12 },
  name: { flexGrow: 1, flexShrink: 1, flexBasis: 110, fontWeight: '600' },
  answers: { flexDirection: 'row', gap: spacing.md, marginStart: 'auto' },
});
