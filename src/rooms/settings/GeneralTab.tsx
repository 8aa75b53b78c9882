import { StyleSheet, View } from 'react-native';
import { businessRoom } from '@/core/api/businessRoom';
import { invitesApi } from '../entry/invitesApi';
import { roomsApi } from '@/core/api/roomsApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { shareText } from '@/core/links/shareText';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { inviteMessage } from '../entry/inviteTexts';
import { CoverPhoto } from './CoverPhoto';
import type { CoverCaption } from './useCoverCaption';
import { RoomSwitch } from './RoomSwitch';
import type { RoomSettings } from './useRoomSettings';

export function GeneralTab({ settings, caption }: { settings: RoomSettings; caption: CoverCaption }) {
  const { t } = useTranslation();
  const { roomId, room, isOwner, failure } = settings;
  const { is_public: isPublic, members_rail_enabled: hasRail = false, clients_can_post_in_main: mayPost = false } = room;
  const isArchived = Boolean(room.archived_at);

  return (
    <>
      <CoverPhoto settings={settings} caption={caption} />

      <Section title={t('roomSettings.visibilityTitle')} hint={t('roomSettings.visibilityHint')}>
        <RoomSwitch
          settings={settings}
          kind="visibility"
          title={
            isPublic === undefined
              ? failure
                ? '—'
                : t('common.loading')
              : t(isPublic ? 'roomSettings.public' : 'roomSettings.private')
          }
          value={isPublic === false}
          disabled={isPublic === undefined}
          write={(token) => roomsApi.setVisibility(token, roomId, !isPublic)}
          facts={() => ({ is_public: !isPublic })}
          failureText="roomSettings.errorVisibility"
        />
      </Section>

      <Section title={t('roomSettings.membersRailTitle')} hint={t('roomSettings.membersRailHint')}>
        <RoomSwitch
          settings={settings}
          kind="rail"
          title={t(hasRail ? 'roomSettings.membersRailOn' : 'roomSettings.membersRailOff')}
          value={hasRail}
          write={(token) => roomsApi.setMembersRailEnabled(token, roomId, !hasRail)}
          facts={() => ({ members_rail_enabled: !hasRail })}
          failureText="roomSettings.errorMembersRail"
        />
      </Section>

      {room.context_type === 'other' ? (
        <Section title={t('roomSettings.archiveTitle')} hint={t('roomSettings.archiveHint')}>
          <RoomSwitch
            settings={settings}
            kind="archive"
            title={t(isArchived ? 'roomSettings.archiveOn' : 'roomSettings.archiveOff')}
            value={isArchived}
            color="danger"
            write={(token) => roomsApi.setArchived(token, roomId, !isArchived)}
            facts={() => ({ archived_at: isArchived ? null : new Date().toISOString() })}
            failureText="roomSettings.errorArchived"
          />
        </Section>
      ) : null}

      {room.context_type === 'business' && isOwner ? (
        <Section title={t('roomSettings.clientsCanPostTitle')} hint={t('roomSettings.clientsCanPostHint')}>
          <RoomSwitch
            settings={settings}
            kind="posting"
            title={t(mayPost ? 'roomSettings.clientsCanPostOn' : 'roomSettings.clientsCanPostOff')}
            value={mayPost}
            write={(token) => businessRoom.setClientsCanPostInMain(token, roomId, !mayPost)}
            facts={() => ({ clients_can_post_in_main: !mayPost })}
            failureText="roomSettings.errorClientsCanPost"
          />
        </Section>
      ) : null}

      <RoomCode roomId={roomId} />
    </>
  );
}

/** The room's one public invite, the same at every visit. */
function RoomCode({ roomId }: { roomId: number }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { data: invite, failure, reload } = useLoaded(
    ['room-code', roomId],
    async (token) => (await invitesApi.create(token, roomId, 'public')).invite,
    { onFocus: false, staysHeld: true },
  );
  return (
    <Section title={t('roomSettings.codeTitle')} hint={t('roomSettings.codeHint')}>
      {invite ? (
        <>
          <View style={[styles.codeBox, { borderColor: colors.primary }]}>
            <Text selectable style={styles.code}>
              {invite.code}
            </Text>
          </View>
          <Button
            label={t('invite.shareCode')}
            onPress={() =>
              void shareText(inviteMessage(t, { ...invite, invite_type: 'public' }, { isFollow: false, roomLabel: '' }))
            }
          />
        </>
      ) : failure ? (
        <LoadFailure compact message={t('roomSettings.errorLoadCode')} onRetry={reload} />
      ) : (
        <Text color="secondary">{t('common.loading')}</Text>
      )}
    </Section>
  );
}

const styles = StyleSheet.create({
  codeBox: { padding: spacing.md, borderWidth: 2, borderRadius: radius.md },
  code: { fontSize: 28, fontWeight: '700', letterSpacing: 4, textAlign: 'center' },
});
