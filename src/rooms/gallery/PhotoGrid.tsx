import { LegendList } from '@legendapp/list/react-native';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ChatMessage } from '@/core/api/records/chat';
import { useColumnWidth } from '@/core/ui/AppColumn';
import { keyboardHabits } from '@/platform/layout/keyboardHabits';

const COLUMNS = 3;
const GAP = 2;

interface PhotoGridProps {
  photos: readonly ChatMessage[];
  /** A square of that side. */
  renderTile: (photo: ChatMessage, index: number, side: number) => ReactElement;
  /** Scrolls with the photos. */
  header?: ReactElement;
  /** Rows of their own between the two, each with its key; drawn only where they are seen. */
  before?: readonly ReactElement[];
  /** In place of the photos, where there are none. */
  empty: ReactElement;
}

type Row = ReactElement | { first: number; photos: readonly ChatMessage[] };

const isOwnRow = (row: Row): row is ReactElement => 'props' in row;

/** Thousands of photos, three in a row; rows that left the screen are drawn again for others. */
export function PhotoGrid({ photos, renderTile, header, before = [], empty }: PhotoGridProps) {
  const side = (useColumnWidth() - GAP * (COLUMNS - 1)) / COLUMNS;
  const rows: Row[] = [...before];
  for (let first = 0; first < photos.length; first += COLUMNS) {
    rows.push({ first, photos: photos.slice(first, first + COLUMNS) });
  }
  const renderRow = ({ item }: { item: Row }) =>
    isOwnRow(item) ? (
      item
    ) : (
      <View style={styles.row}>
        {item.photos.map((photo, index) => (
          <View key={index}>{renderTile(photo, item.first + index, side)}</View>
        ))}
      </View>
    );

  return (
    <LegendList
      data={rows}
      keyExtractor={(row) => (isOwnRow(row) ? `own ${row.key}` : String(row.photos[0]?.id))}
      getItemType={(row) => (isOwnRow(row) ? 'own' : 'photos')}
      renderItem={renderRow}
      extraData={renderRow}
      recycleItems
      estimatedItemSize={side + GAP}
      getFixedItemSize={(row) => (isOwnRow(row) ? undefined : side + GAP)}
      ListHeaderComponent={header}
      ListFooterComponent={photos.length > 0 ? undefined : empty}
      {...keyboardHabits()}
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  row: { flexDirection: 'row', gap: GAP, paddingBottom: GAP },
});
