import { StyleSheet, View } from 'react-native';
import { roomsApi } from '@/core/api/roomsApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Avatar } from '@/core/ui/Avatar';
import { Card } from '@/core/ui/Card';
import { ListPage } from '@/core/ui/ListPage';
import { Press } from '@/core/ui/Press';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { KnownMemberBadge } from './KnownMemberBadge';
import { nameOrId, profileOf } from './memberNames';

const PICTURE = 36;

/** Who of the room the user knows from elsewhere. */
export function KnownRoomMembersScreen({ navigation, route }: ScreenProps<'KnownRoomMembers'>) {
  const { roomId } = route.params;
  const { t } = useTranslation();
  const loaded = useLoaded(
    ['known-members', roomId],
    async (token) => (await roomsApi.knownMembers(token, roomId)).members,
    { onFocus: false },
  );

  return (
    <ListPage
      loaded={loaded}
      rows={loaded.data}
      keyOf={({ id }) => id}
      renderRow={(member) => (
        <Card style={styles.card}>
          <Press onPress={() => navigation.navigate('UserProfile', profileOf(member, roomId))} style={styles.person}>
            <Avatar userId={member.id} displayName={member.display_name} avatarUrl={member.avatar_url} size={PICTURE} />
            <Text numberOfLines={1} style={styles.name}>
              {nameOrId(member)}
            </Text>
          </Press>
          <View style={styles.badge}>
            <KnownMemberBadge inFriendGroup={member.in_friend_group} hasDm={member.has_dm} />
          </View>
        </Card>
      )}
      empty={{ icon: '👥', text: t('knownRoomMembers.empty') }}
    />
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: spacing.sm },
  person: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1, fontWeight: '600' },
  badge: { marginStart: PICTURE + 12 },
});
