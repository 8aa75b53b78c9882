import type { ReactNode } from 'react';
import { FlatList, Pressable, StyleSheet, View, useWindowDimensions } from 'react-native';
import type { ChatMessage } from '@/core/api/records/chat';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { heldByItself } from '@/platform/layout/bare';
import { pagerStyle } from '@/platform/layout/pagerStyle';
import { quotePreview } from './quotes';
import { useSecureMedia } from './useSecureMedia';
import { FullScreen } from '@/core/ui/over/FullScreen';
import { MediumWithWords } from './MediumWithWords';
import { useOpening } from './opened';
import { Photo } from './Photo';
import { Caption } from './PhotoBody';
import { useWidest } from './widest';

const TILES = 4;
const GAP = 2;

interface AlbumBodyProps {
  pictures: ChatMessage[];
  caption: string | undefined;
  quoteBlock: ReactNode;
  color: string;
  onHold: (picture: ChatMessage) => void;
}

export function AlbumBody({ pictures, caption, quoteBlock, color, onHold }: AlbumBodyProps) {
  const { open } = useOpening();
  const width = useWidest();
  const side = (width - GAP) / 2;
  return (
    <MediumWithWords
      width={width}
      above={quoteBlock}
      below={caption ? <Caption text={caption} color={color} /> : null}
    >
      <View style={[styles.grid, { width }]}>
        {pictures.slice(0, TILES).map((picture, index) => (
          <Pressable
            key={picture.id}
            accessibilityRole="button"
            accessibilityLabel={`${quotePreview({ type: 'image' })} ${index + 1}/${pictures.length}`}
            onPress={() =>
              open(pictures, (shown, onClose) => <AlbumViewer pictures={shown} firstIndex={index} onClose={onClose} />)
            }
            {...heldByItself(() => {
              // Nothing can be done yet with one that is on its way.
              if (!picture.local_status) onHold(picture);
            })}
          >
            <Tile content={picture.content ?? ''} width={index === 2 && pictures.length === 3 ? width : side} height={side} />
            {index === TILES - 1 && pictures.length > TILES ? (
              <View style={styles.veil}>
                <Text style={styles.more}>+{pictures.length - TILES}</Text>
              </View>
            ) : null}
          </Pressable>
        ))}
      </View>
    </MediumWithWords>
  );
}

/** One that is alone in its row takes all of it. */
function Tile({ content, width, height }: { content: string; width: number; height: number }) {
  const { colors } = useTheme();
  return (
    <Photo
      content={content}
      uri={useSecureMedia(content)}
      contentFit="cover"
      style={{ width, height, backgroundColor: colors.border }}
    />
  );
}

function AlbumViewer({ pictures, firstIndex, onClose }: { pictures: ChatMessage[]; firstIndex: number; onClose: () => void }) {
  const { width, height } = useWindowDimensions();
  return (
    <FullScreen onClose={onClose}>
      <FlatList
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        data={pictures}
        keyExtractor={({ id }) => String(id)}
        initialScrollIndex={firstIndex}
        initialNumToRender={1}
        windowSize={3}
        getItemLayout={(_, index) => ({ length: width, offset: width * index, index })}
        renderItem={({ item, index }) => (
          <Page content={item.content ?? ''} width={width} height={height} place={`${index + 1} / ${pictures.length}`} />
        )}
        style={[pagerStyle, { width, height }]}
      />
    </FullScreen>
  );
}

function Page({ content, width, height, place }: { content: string; width: number; height: number; place: string }) {
  return (
    <View style={[styles.page, { width, height }]}>
      <Photo content={content} uri={useSecureMedia(content)} contentFit="contain" style={{ width, height: height * 0.8 }} />
      <Text style={styles.place}>{place}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#00000073',
  },
  more: { color: '#FFFFFF', fontSize: 28, fontWeight: '700' },
  page: { alignItems: 'center', justifyContent: 'center' },
  place: { position: 'absolute', bottom: '4%', color: '#FFFFFF', fontSize: 14 },
});
