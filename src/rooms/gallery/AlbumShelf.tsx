import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { PhotoAlbum } from '../albums/records';
import { formatDateTime } from '@/core/format/dates';
import { useClock } from '@/core/hooks/useClock';
import { eventTypes } from '@/core/format/eventTypes';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { ListRow } from '@/core/ui/ListRow';
import { SwipeableRow } from '@/core/ui/SwipeableRow';
import { SwitchRow } from '@/core/ui/fields/SwitchRow';
import { useTranslation } from '@/i18n';
import { RoomPicture } from './RoomPicture';
import { type Albums, usePhotosInFeed } from './useGallery';

interface AlbumShelfProps {
  roomId: number;
  title: string;
  albums: Albums;
}

/** What only a room's gallery has, above its albums: whether its photos show among the messages, and which albums to see. */
export function AlbumShelf({ roomId, title, albums }: AlbumShelfProps) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const [isInFeed, setIsInFeed] = usePhotosInFeed(roomId);

  return (
    <View style={styles.shelf}>
      <SwitchRow
        title={t('photos.showInFeedLabel')}
        detail={t('photos.showInFeedHint')}
        value={isInFeed}
        onChange={setIsInFeed}
      />
      <Button
        variant="ghost"
        label={t('photos.createAlbum')}
        onPress={() => navigation.navigate('CreateAlbum', { roomId, flightNumber: title })}
      />
      {albums.isEmpty ? null : (
        <SwitchRow title={t('photos.onlyMyAlbumsLabel')} value={albums.onlyMine} onChange={albums.setOnlyMine} />
      )}
      {albums.hasMore ? (
        <SwitchRow title={t('photos.allAlbumsLabel')} value={albums.showsAll} onChange={albums.setShowsAll} />
      ) : null}
    </View>
  );
}

interface AlbumRowProps {
  album: PhotoAlbum;
  onOpen: () => void;
  onRemove?: () => Promise<unknown>;
}

export function AlbumRow({ album, onOpen, onRemove }: AlbumRowProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { theme_key: theme, is_public: isPublic, created_at, page_urls: pages } = album;
  const madeAt = useClock(() => formatDateTime(created_at));
  const label = eventTypes(t).find(({ key }) => key === theme)?.label ?? theme;
  const row = (
    <ListRow
      start={<RoomPicture reference={pages?.[0]} contentFit="cover" style={[styles.cover, { backgroundColor: colors.border }]} />}
      title={isPublic === false ? `${label} 🔒` : label}
      detail={madeAt}
      onPress={onOpen}
    />
  );
  if (!onRemove) return <View style={styles.album}>{row}</View>;
  return (
    <View style={styles.album}>
      <SwipeableRow
        itemId={album.id}
        endAction={{ icon: '🗑', label: t('common.delete'), color: colors.danger, onOpen: onRemove }}
        style={styles.swipeable}
      >
        {row}
      </SwipeableRow>
    </View>
  );
}

const styles = StyleSheet.create({
  shelf: { gap: spacing.sm, padding: spacing.md, paddingBottom: spacing.sm },
  album: { paddingHorizontal: spacing.md, paddingBottom: spacing.sm },
  cover: { width: 56, height: 70, borderRadius: 8 },
  swipeable: { borderRadius: 12 },
});
