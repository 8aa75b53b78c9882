import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { invitesApi } from './invitesApi';
import type { InviteType, RoomInvite } from '@/core/api/records/rooms';
import { formatDateTime } from '@/core/format/dates';
import { useClock } from '@/core/hooks/useClock';
import { useSend } from '@/core/hooks/useSend';
import { shareText } from '@/core/links/shareText';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { explainInvite, inviteMessage } from './inviteTexts';

export function InviteScreen({ navigation, route }: ScreenProps<'Invite'>) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { roomId, autoGeneratePublic = false, continueTo, mode } = route.params;
  const isFollow = mode === 'follow';
  const roomLabel = route.params.roomLabel || t('invite.defaultRoomLabel');
  const { invite, requested, generate, forget } = useInvite(roomId, autoGeneratePublic);
  const expiresAt = useClock(() => formatDateTime(invite?.expires_at ?? ''));

  const goToRoom = continueTo ? (
    <Button
      variant="ghost"
      label={t('invite.goToRoom')}
      onPress={() => navigation.replace('Room', { roomId, ...continueTo })}
      style={styles.wide}
    />
  ) : null;

  const choice = (type: InviteType, label: string, isFirst = false) => (
    <Button
      variant={isFirst ? 'primary' : 'ghost'}
      label={label}
      loading={requested === type}
      disabled={requested !== null}
      onPress={() => generate(type)}
      style={styles.wide}
    />
  );

  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        {invite ? (
          <>
            {continueTo ? (
              <Text variant="h2" style={styles.centred}>
                {t('invite.roomReadyTitle')}
              </Text>
            ) : null}
            <Text color="secondary" style={styles.centred}>
              {explainInvite(t, invite, isFollow)}
            </Text>
            <View style={[styles.codeBox, { borderColor: colors.primary, backgroundColor: colors.surface }]}>
              <Text selectable style={styles.code}>
                {invite.code}
              </Text>
            </View>
            <Text variant="caption" color="secondary">
              {t('invite.expiresOn', { date: expiresAt })}
            </Text>
            <Button
              label={t('invite.shareCode')}
              onPress={() => void shareText(inviteMessage(t, invite, { isFollow, roomLabel }))}
              style={styles.wide}
            />
            {goToRoom ?? (
              <Button variant="ghost" label={t('invite.generateAnother')} onPress={forget} style={styles.wide} />
            )}
          </>
        ) : autoGeneratePublic && requested === 'public' ? (
          <Button loading label={t('invite.generatingLink')} style={styles.wide} />
        ) : (
          <>
            <Text color="secondary" style={styles.centred}>
              {isFollow ? t('invite.introFollow') : t('invite.intro', { roomLabel })}
            </Text>
            {isFollow ? (
              choice('public', t('invite.generateFollowLink'), true)
            ) : (
              <>
                {choice('private', t('invite.invitePrivate'), true)}
                {choice('room', t('invite.inviteRoom'))}
                {choice('public', t('invite.invitePublic'))}
              </>
            )}
            {goToRoom}
          </>
        )}
      </ScrollView>
    </Screen>
  );
}

function useInvite(roomId: number, atOnce: boolean) {
  const { t } = useTranslation();
  const { busy, send } = useSend(t('invite.errorGenerate'));
  const [invite, setInvite] = useState<RoomInvite | null>(null);
  const [type, setType] = useState<InviteType>('public');

  const request = (wanted: InviteType) =>
    send(
      (token) => invitesApi.create(token, roomId, wanted),
      (answer) => setInvite(answer.invite),
    );
  const requestAtOnce = useEffectEvent(() => atOnce && request('public'));
  useLayoutEffect(() => void requestAtOnce(), []);

  function generate(wanted: InviteType): void {
    setType(wanted);
    request(wanted);
  }

  return { invite, requested: busy ? type : null, generate, forget: () => setInvite(null) };
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: spacing.lg, gap: spacing.md },
  centred: { textAlign: 'center' },
  wide: { alignSelf: 'stretch' },
  codeBox: { paddingHorizontal: spacing.lg, paddingVertical: spacing.md, borderWidth: 2, borderRadius: radius.md },
  code: { fontSize: 32, fontWeight: '700', letterSpacing: 4, textAlign: 'center' },
});
