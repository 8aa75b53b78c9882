import { StyleSheet } from 'react-native';
import { senderNameOf } from '@/chat/bubble/quotes';
import { dmApi } from '@/core/api/dmApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Avatar } from '@/core/ui/Avatar';
import { ListPage } from '@/core/ui/ListPage';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

/** Everybody who has agreed to a private conversation can be called. */
export function CallContactsScreen({ navigation }: ScreenProps<'CallContacts'>) {
  const { t } = useTranslation();
  const loaded = useLoaded(['call-contacts'], dmApi.rooms);
  return (
    <ListPage
      loaded={loaded}
      rows={loaded.data?.rooms}
      keyOf={({ id }) => id}
      header={
        <Text color="secondary" style={styles.explanation}>
          {t('callContacts.explanation')}
        </Text>
      }
      empty={{ icon: '📞', text: t('callContacts.empty') }}
      renderRow={({ id, other_user_id, other_display_name, other_avatar_url }) => (
        <ListRow
          start={<Avatar userId={other_user_id} displayName={other_display_name} avatarUrl={other_avatar_url} size={40} />}
          title={senderNameOf(other_user_id, other_display_name)}
          end={<Text aria-hidden>📞</Text>}
          onPress={() =>
            navigation.navigate('Call', {
              role: 'caller',
              otherUserId: other_user_id,
              otherDisplayName: other_display_name,
              dmRoomId: id,
            })
          }
        />
      )}
    />
  );
}

const styles = StyleSheet.create({ explanation: { marginBottom: spacing.sm } });
