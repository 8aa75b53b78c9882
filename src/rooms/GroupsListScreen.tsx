import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import type { RoomGroup } from '@/core/api/records/rooms';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { EmptyState } from '@/core/ui/EmptyState';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Loading } from '@/core/ui/Loading';
import { MuteToggle } from '@/core/ui/MuteToggle';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { UnreadBadge } from '@/core/ui/UnreadBadge';
import { useTranslation } from '@/i18n';
import { useRoomGroups } from './useRoomGroups';

export function GroupsListScreen({ navigation, route }: ScreenProps<'GroupsList'>) {
  const { roomId, flightNumber } = route.params;
  const { t } = useTranslation();
  const { groups, hasFailed, retry, toggleMute } = useRoomGroups(roomId);

  if (!groups) return <Screen>{hasFailed ? <LoadFailure onRetry={retry} /> : <Loading />}</Screen>;
  return (
    <Screen>
      <FlatList
        data={groups}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <GroupCard
            group={item}
            onOpen={() => navigation.navigate('GroupChat', { groupId: item.id, groupName: item.name })}
            onToggleMute={() => void toggleMute(item)}
          />
        )}
        ListHeaderComponent={
          <>
            <Text color="secondary" style={styles.subtitle}>
              {t('groupsList.subtitle', { flightNumber })}
            </Text>
            {hasFailed && <LoadFailure compact onRetry={retry} />}
          </>
        }
        ListEmptyComponent={<EmptyState icon="👥" text={t('groupsList.empty')} />}
        contentContainerStyle={styles.list}
      />
      <View style={styles.footer}>
        <Button label={t('groupsList.create')} onPress={() => navigation.navigate('CreateGroup', { roomId })} />
      </View>
    </Screen>
  );
}

interface GroupCardProps {
  group: RoomGroup;
  onOpen: () => void;
  onToggleMute: () => void;
}

function GroupCard({ group, onOpen, onToggleMute }: GroupCardProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.card, { backgroundColor: colors.surface, borderColor: colors.border }]}>
      <Pressable
        accessibilityRole="button"
        onPress={onOpen}
        style={({ pressed }) => [styles.name, pressed && styles.pressed]}
      >
        <Text numberOfLines={2}>{`👥 ${group.name}`}</Text>
      </Pressable>
      <View>
        <UnreadBadge count={group.unread_count} />
      </View>
      <MuteToggle muted={group.muted === true} onToggle={onToggleMute} />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, gap: spacing.sm, padding: spacing.md },
  subtitle: { fontSize: 14, lineHeight: 20, marginBottom: spacing.sm },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingEnd: spacing.md,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  name: { flex: 1, minHeight: 56, justifyContent: 'center', paddingStart: spacing.md, paddingVertical: spacing.sm },
  pressed: { opacity: 0.6 },
  footer: { padding: spacing.md, paddingTop: spacing.sm },
});
