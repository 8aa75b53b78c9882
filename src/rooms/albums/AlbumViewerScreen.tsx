import { useState } from 'react';
import { Pressable, StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import { photoAlbumsApi } from './photoAlbumsApi';
import type { AlbumMediaItem, PhotoAlbum } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { usePolling } from '@/core/hooks/usePolling';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { useTheme } from '@/core/theme/useTheme';
import { PendingPage } from '@/core/ui/Pending';
import { Pager } from '@/core/ui/Pager';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { RoomPicture } from '../gallery/RoomPicture';
import { AlbumLightbox } from './AlbumLightbox';
import { albumPages } from './albumPages';
import { MasonryPage } from './MasonryPage';
import { shareAlbum } from './shareAlbum';
import { useAlbumMusic } from './useAlbumMusic';

const SLIDE_MS = 4000;

export function AlbumViewerScreen({ route }: ScreenProps<'AlbumViewer'>) {
  const { albumId } = route.params;
  const { t } = useTranslation();
  const { data, failure, reload } = useLoaded(
    ['album', albumId],
    async (token) => (await photoAlbumsApi.get(token, albumId)).album,
    { onFocus: false },
  );
  if (data) return <OpenAlbum album={data} />;
  return <PendingPage failure={failure} reload={reload} message={t('albumViewer.errorLoad')} />;
}

/** An album page by page, by hand or by itself, with its music. */
function OpenAlbum({ album }: { album: PhotoAlbum }) {
  const pages = albumPages(album);
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [index, setIndex] = useState(0);
  const [isRunning, setIsRunning] = useState(false);
  const [openItem, setOpenItem] = useState<AlbumMediaItem | null>(null);
  const music = useAlbumMusic(album.music_url, openItem?.type === 'video');

  usePolling(() => setIndex((index + 1) % pages.length), {
    everyMs: SLIDE_MS,
    active: isRunning && pages.length > 1 && openItem === null,
  });
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    setSize({ width: layout.width, height: layout.height });

  return (
    <Screen style={styles.black}>
      <View style={styles.fill} onLayout={measure}>
        {size.width > 0 && pages.length > 0 ? (
          <Pager
            key={size.width}
            items={pages}
            keyOf={(page) => (page.kind === 'grid' ? (page.items[0]?.messageId ?? '') : `${page.kind} ${page.url}`)}
            {...size}
            index={index}
            onChange={setIndex}
            onDrag={() => setIsRunning(false)}
            renderPage={(page) => (
              <View style={size}>
                {page.kind === 'grid' ? (
                  <MasonryPage items={page.items} photoBorder={album.photo_border === true} onOpenItem={setOpenItem} />
                ) : (
                  <RoomPicture reference={page.url} contentFit="cover" style={size} />
                )}
              </View>
            )}
          />
        ) : null}
        <Text style={styles.place}>
          {Math.min(index + 1, pages.length)} / {pages.length}
        </Text>
        {album.view_url ? <ShareButton album={album} /> : null}
        <View style={styles.controls}>
          {pages.length > 1 ? (
            <RoundButton icon={isRunning ? '⏸' : '🔁'} isOn={isRunning} onPress={() => setIsRunning(!isRunning)} />
          ) : null}
          {album.music_url ? <RoundButton icon={music.playing ? '🎵 ⏸' : '🎵 ▶️'} isOn onPress={music.toggle} /> : null}
        </View>
      </View>
      {openItem ? <AlbumLightbox item={openItem} onClose={() => setOpenItem(null)} /> : null}
    </Screen>
  );
}

function ShareButton({ album }: { album: PhotoAlbum }) {
  const { t } = useTranslation();
  const { busy, send } = useSend(() => {});
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('messageActions.shareLink')}
      accessibilityState={{ busy }}
      disabled={busy}
      onPress={() => send((token) => shareAlbum(token, album))}
      style={[styles.share, busy && styles.faint]}
    >
      <Text style={styles.icon}>📤</Text>
    </Pressable>
  );
}

function RoundButton({ icon, isOn, onPress }: { icon: string; isOn: boolean; onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={icon}
      onPress={onPress}
      style={[styles.round, { backgroundColor: isOn ? colors.primary : '#00000080' }]}
    >
      <Text style={styles.icon}>{icon}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  black: { backgroundColor: '#000000' },
  fill: { flex: 1 },
  place: {
    position: 'absolute',
    top: 12,
    alignSelf: 'center',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 12,
    color: '#FFFFFF',
    backgroundColor: '#00000080',
    fontSize: 13,
  },
  share: {
    position: 'absolute',
    top: 8,
    end: 12,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: '#00000080',
  },
  faint: { opacity: 0.5 },
  controls: { position: 'absolute', bottom: 32, alignSelf: 'center', flexDirection: 'row', gap: 16 },
  round: { minWidth: 56, height: 56, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 12, borderRadius: 28 },
  icon: { color: '#FFFFFF', fontSize: 20 },
});
