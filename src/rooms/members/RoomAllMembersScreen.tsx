import { roomsApi } from '@/core/api/roomsApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { Avatar } from '@/core/ui/Avatar';
import { ListPage } from '@/core/ui/ListPage';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { nameOrId, profileOf } from './memberNames';

const ordinaryRoles = ['passenger', 'guest'];

export function RoomAllMembersScreen({ navigation, route }: ScreenProps<'RoomAllMembers'>) {
  const { roomId } = route.params;
  const { t } = useTranslation();
  const loaded = useLoaded(
    ['members', roomId],
    async (token) => (await roomsApi.members(token, roomId)).members,
    { onFocus: false },
  );
  const count = loaded.data?.length ?? 0;

  return (
    <ListPage
      loaded={loaded}
      rows={loaded.data}
      keyOf={({ id }) => id}
      renderRow={(member) => (
        <ListRow
          start={<Avatar userId={member.id} displayName={member.display_name} avatarUrl={member.avatar_url} size={46} />}
          title={nameOrId(member)}
          titleLines={1}
          detail={member.role && !ordinaryRoles.includes(member.role) ? member.role : null}
          onPress={() => navigation.navigate('UserProfile', profileOf(member, roomId))}
        />
      )}
      header={
        count > 0 ? (
          <Text color="secondary" variant="caption">
            {count} {t('roomAllMembers.memberCount', { count })}
          </Text>
        ) : null
      }
      empty={{ icon: '👥', text: t('roomAllMembers.empty') }}
    />
  );
}
