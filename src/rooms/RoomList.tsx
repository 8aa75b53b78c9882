/*
 * Draws the rooms under a search field. The caller owns the rows and the query; the rows are
 * filtered here at each draw, and the actions go on to each row as they are. When nothing matches,
 * a text takes the place of the list, while the field above stays mounted and the user can type
 * on.
 */
import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RoomTicket } from '@/core/api/records/rooms';
import { useAuth } from '@/core/auth/useAuth';
import { spacing } from '@/core/theme/scales';
import { eachContained } from '@/core/ui/Contained';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { keyboardHabits } from '@/platform/layout/keyboardHabits';
import { RoomRow, type RoomRowActions } from './RoomRow';
import { searchRows } from './roomRows';

interface RoomListProps {
  rows: RoomTicket[];
  isArchived: boolean;
  query: string;
  onSearch: (query: string) => void;
  actions: RoomRowActions;
}

/**
 * An estimate for rows not measured yet; a long title or a route makes a row taller.
 */
const ROW_HEIGHT = 82;

export function RoomList({ rows, isArchived, query, onSearch, actions }: RoomListProps) {
  // Null while no list is drawn, as after a search without a match, so its use must allow for
  // that.
  const list = useRef<LegendListRef>(null);
  const { t } = useTranslation();
  const { user } = useAuth();
  const found = searchRows(rows, query);
  // Recycled rows are given another room when they scroll in, so whatever a row keeps must be tied
  // to its room. Settings appear only for a room of type 'other' that this user created.
  return (
    <View style={styles.fill}>
      <TextField
        value={query}
        onChangeText={(text) => {
          // Another query gives other rows, so the list jumps to its top; the old offset could
          // hide the first matches.
          onSearch(text);
          void list.current?.scrollToOffset({ offset: 0, animated: false });
        }}
        placeholder={t('rooms.searchPlaceholder')}
        autoCorrect={false}
        returnKeyType="search"
        style={styles.search}
      />
      {found.length === 0 ? (
        <Text color="secondary" accessibilityLiveRegion="polite" style={styles.nothing}>
          {t('rooms.searchEmpty')}
        </Text>
      ) : (
        <LegendList
          ref={list}
          recycleItems
          data={found}
          keyExtractor={({ room_id }) => String(room_id)}
          estimatedItemSize={ROW_HEIGHT}
          {...keyboardHabits('on-drag')}
          contentContainerStyle={styles.content}
          renderItem={eachContained(({ item }: { item: RoomTicket }) => (
            <RoomRow
              row={item}
              isArchived={isArchived}
              hasSettings={item.context_type === 'other' && item.created_by === user?.id}
              actions={actions}
            />
          ))}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  search: { minHeight: 44, marginHorizontal: spacing.md, marginBottom: spacing.sm },
  nothing: { padding: spacing.lg, textAlign: 'center' },
  // The last row stays clear of the button that floats over the list.
  content: { paddingBottom: 80 },
});
