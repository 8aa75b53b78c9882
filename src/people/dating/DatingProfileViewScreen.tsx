import { StyleSheet, View } from 'react-native';
import { datingApi } from '@/core/api/datingApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { Avatar } from '@/core/ui/Avatar';
import { Button } from '@/core/ui/Button';
import { FormPage } from '@/core/ui/FormPage';
import { PendingPage } from '@/core/ui/Pending';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { PersonFacts, personName, personPicture } from './PersonFacts';

const WAITING = ['pending', 'already_pending'];

export function DatingProfileViewScreen({ navigation, route }: ScreenProps<'DatingProfileView'>) {
  const { userId } = route.params;
  const { t } = useTranslation();
  const { busy, send } = useSend(t('dating.errorSendRequest'));
  const { data, failure, reload, change } = useLoaded(['dating-person', userId], (access) =>
    datingApi.viewProfile(access, userId),
  );

  const ask = () =>
    send(
      (token) => datingApi.sendRequest(token, userId),
      ({ status }) => WAITING.includes(status) && change((view) => ({ ...view, isPending: true })),
    );

  if (!data) return <PendingPage failure={failure} reload={reload} fallback={t('dating.errorLoadProfile')} />;
  const { profile, isMatched, dmRoomId, hasReceivedRequest, isPending } = data;
  return (
    <FormPage>
      <View style={styles.picture}>
        <Avatar
          userId={profile.user_id}
          displayName={profile.display_name}
          avatarUrl={personPicture(profile)}
          size={110}
        />
      </View>
      <Text variant="h2" style={styles.centred}>
        {personName(profile)}
      </Text>
      <PersonFacts person={profile} align="center" />
      {isMatched ? (
        <Button
          label={t('dating.goToChat')}
          disabled={!dmRoomId}
          onPress={() =>
            navigation.navigate('DmChat', {
              dmRoomId: dmRoomId!,
              otherUserId: profile.user_id,
              otherDisplayName: profile.display_name,
            })
          }
        />
      ) : hasReceivedRequest ? (
        <Button label={t('dating.respondToRequest')} onPress={() => navigation.navigate('DatingRequests')} />
      ) : isPending ? (
        <Button variant="ghost" disabled label={t('dating.requestSentLabel')} />
      ) : (
        <Button label={t('dating.interested')} loading={busy} onPress={ask} />
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({ centred: { textAlign: 'center' }, picture: { alignItems: 'center' } });
