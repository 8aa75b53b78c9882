import { LegendList } from '@legendapp/list/react-native';
import { useState } from 'react';
import { Pressable, RefreshControl, StyleSheet, View } from 'react-native';
import { askMessagesAhead } from '@/core/api/messagesAhead';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Contained, eachContained } from '@/core/ui/Contained';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { PendingPage } from '@/core/ui/Pending';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { keyboardHabits } from '@/platform/layout/keyboardHabits';
import { InboxItem, type InboxActions } from './InboxItem';
import { inboxRows, searchInbox, type Inbox, type InboxRow } from './inboxRows';
import { PendingThings } from './PendingThings';
import { useInbox } from './useInbox';

const ROW_HEIGHT = 76;
const nothing: Inbox = { requests: [], conversations: [], groups: [], invites: [] };

export function DiscussionsScreen({ navigation }: ScreenProps<'Discussions'>) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { token } = useAuth();
  const { loaded, toggleMute, ...pending } = useInbox();
  const [query, setQuery] = useState('');
  const [isPulled, setIsPulled] = useState(false);
  const { failure, reload } = loaded;
  const inbox = loaded.data ?? (failure ? nothing : null);
  if (!inbox) return <PendingPage />;

  const actions: InboxActions = {
    toggleMute,
    open: ({ kind, record }) => {
      askMessagesAhead(token, record.id, kind === 'dm' ? 'dm' : 'flight');
      if (kind === 'dm') {
        navigation.navigate('DmChat', {
          dmRoomId: record.id,
          otherUserId: record.other_user_id,
          otherDisplayName: record.other_display_name,
          otherPreferredLanguage: record.other_preferred_language,
          otherBubbleColor: record.other_bubble_color,
        });
      } else {
        navigation.navigate('Room', {
          roomId: record.id,
          flightNumber: record.name,
          flightDate: record.flight_date,
          contextType: 'friend_group',
        });
      }
    },
    openPeople: ({ kind, record }) =>
      kind === 'dm'
        ? navigation.navigate('UserProfile', {
            userId: record.other_user_id,
            displayName: record.other_display_name,
            avatarUrl: record.other_avatar_url,
          })
        : navigation.navigate('RoomAllMembers', { roomId: record.id, title: record.name }),
  };

  const rows = searchInbox(inboxRows(inbox), query);
  async function refresh(): Promise<void> {
    setIsPulled(true);
    await reload();
    setIsPulled(false);
  }

  return (
    <Screen>
      <LegendList
        recycleItems
        data={rows}
        keyExtractor={({ key }) => key}
        estimatedItemSize={ROW_HEIGHT}
        {...keyboardHabits('on-drag')}
        refreshControl={
          <RefreshControl refreshing={isPulled} onRefresh={() => void refresh()} colors={[colors.primary]} />
        }
        renderItem={eachContained(({ item, index }: { item: InboxRow; index: number }) => (
          <InboxItem row={item} isLast={index === rows.length - 1} actions={actions} />
        ))}
        ListHeaderComponent={
          <>
            {failure ? <LoadFailure compact failure={failure} onRetry={reload} /> : null}
            <SearchField value={query} onChange={setQuery} />
            <Contained quiet subject={inbox}>
              <PendingThings inbox={inbox} {...pending} />
            </Contained>
          </>
        }
        ListEmptyComponent={
          loaded.data ? (
            <View style={styles.nothing}>
              <Text color="secondary" accessibilityLiveRegion="polite" style={styles.nothingText}>
                {t('discussions.empty')}
              </Text>
            </View>
          ) : null
        }
        ListFooterComponent={
          <View style={styles.footer}>
            <TextLink onPress={() => navigation.navigate('CreateFriendGroup')}>
              {`➕ ${t('friendGroupsList.create')}`}
            </TextLink>
          </View>
        }
      />
    </Screen>
  );
}

function SearchField({ value, onChange }: { value: string; onChange: (text: string) => void }) {
  const { t } = useTranslation();
  return (
    <View style={styles.search}>
      <Text aria-hidden>🔍</Text>
      <TextField
        value={value}
        onChangeText={onChange}
        placeholder={t('discussions.searchPlaceholder')}
        autoCorrect={false}
        returnKeyType="search"
        style={styles.field}
      />
      {value ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('common.cancel')}
          hitSlop={12}
          onPress={() => onChange('')}
        >
          <Text color="secondary">✕</Text>
        </Pressable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  search: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, padding: spacing.md },
  field: { flex: 1, minHeight: 44 },
  nothing: { padding: spacing.lg },
  nothingText: { lineHeight: 23, textAlign: 'center' },
  footer: { alignItems: 'center', padding: spacing.sm },
});
