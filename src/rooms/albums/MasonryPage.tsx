import { Pressable, StyleSheet, View } from 'react-native';
import { quotePreview } from '@/chat/bubble/quotes';
import type { AlbumMediaItem } from './records';
import { Text } from '@/core/ui/Text';
import { RoomPicture } from '../gallery/RoomPicture';
import { buildMasonryRows } from './albumPages';

interface MasonryPageProps {
  items: readonly AlbumMediaItem[];
  photoBorder: boolean;
  onOpenItem: (item: AlbumMediaItem) => void;
}

/** Some of an album's photos and videos, filling a page like stones a wall. */
export function MasonryPage({ items, photoBorder, onOpenItem }: MasonryPageProps) {
  return (
    <View style={styles.page}>
      {buildMasonryRows(items).map(({ tiles, flexWeight }) => (
        <View key={tiles[0]?.item.messageId} style={[styles.row, { flexGrow: flexWeight }]}>
          {tiles.map(({ item, widthFraction }) => (
            <Pressable
              key={item.messageId}
              accessibilityRole="button"
              accessibilityLabel={quotePreview({ type: item.type === 'video' ? 'video' : 'image' })}
              onPress={() => onOpenItem(item)}
              style={[styles.tile, { flexGrow: widthFraction }, photoBorder && styles.border]}
            >
              <RoomPicture
                reference={item.type === 'video' ? item.posterUrl : item.url}
                contentFit="cover"
                style={styles.fill}
              />
              {item.type === 'video' ? (
                <View style={styles.middle}>
                  <Text style={styles.play}>▶</Text>
                </View>
              ) : null}
            </Pressable>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: 2 },
  row: { flexBasis: 0, flexDirection: 'row', gap: 2 },
  tile: { flexBasis: 0, overflow: 'hidden' },
  border: { borderWidth: 3, borderColor: '#FFFFFF', borderRadius: 6 },
  fill: { width: '100%', height: '100%' },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  play: { color: '#FFFFFF', fontSize: 22 },
});
