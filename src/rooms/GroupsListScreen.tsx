/*
 * Lists the sub-groups of one room with their unread counts and mute switches, above a button for
 * creating another. useRoomGroups supplies both the rows and the muting, and ListPage gets the
 * loading state whole, next to the rows taken from it.
 */
import { View } from 'react-native';
import { askMessagesAhead } from '@/core/api/messagesAhead';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { ListPage } from '@/core/ui/ListPage';
import { ListRow } from '@/core/ui/ListRow';
import { MuteToggle } from '@/core/ui/MuteToggle';
import { Text } from '@/core/ui/Text';
import { UnreadBadge } from '@/core/ui/UnreadBadge';
import { useTranslation } from '@/i18n';
import { useRoomGroups } from './useRoomGroups';

export function GroupsListScreen({ navigation, route }: ScreenProps<'GroupsList'>) {
  // The groups are found by roomId alone; the flight number only fills the subtitle.
  const { roomId, flightNumber: title } = route.params;
  const { t } = useTranslation();
  const { token } = useAuth();
  const { loaded, toggleMute } = useRoomGroups(roomId);

  // A group without a muted value counts as not muted.
  return (
    <ListPage
      loaded={loaded}
      rows={loaded.data}
      keyOf={({ id }) => id}
      renderRow={(group) => (
        <ListRow
          icon="👥"
          title={group.name}
          onPress={() => {
            // Asked before the navigation and not awaited, so the request can run while the chat
            // is still opening.
            askMessagesAhead(token, group.id, 'group');
            navigation.navigate('GroupChat', { groupId: group.id, groupName: group.name });
          }}
          end={
            <View>
              <UnreadBadge count={group.unread_count} />
            </View>
          }
          action={<MuteToggle muted={group.muted === true} onToggle={() => toggleMute(group)} />}
        />
      )}
      header={
        <Text color="secondary" variant="subtitle">
          {t('groupsList.subtitle', { flightNumber: title })}
        </Text>
      }
      empty={{ icon: '👥', text: t('groupsList.empty') }}
      below={<Button label={t('groupsList.create')} onPress={() => navigation.navigate('CreateGroup', { roomId })} />}
    />
  );
}
