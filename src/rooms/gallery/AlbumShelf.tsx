import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PhotoAlbum } from '@/core/api/records/albums';
import { useAuth } from '@/core/auth/useAuth';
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
import { useAlbums, usePhotosInFeed } from './useGallery';

interface AlbumShelfProps {
  roomId: number;
  title: string;
}

/** What only a room's gallery has: its albums, and whether its photos show among the messages. */
export function AlbumShelf({ roomId, title }: AlbumShelfProps) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const navigation = useNavigation();
  const { albums, offerRemoval } = useAlbums(roomId);
  const [isInFeed, setIsInFeed] = usePhotosInFeed(roomId);
  const [onlyMine, setOnlyMine] = useState(false);
  const isMine = ({ created_by }: PhotoAlbum) => created_by === user?.id;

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
      {albums.length > 0 ? (
        <SwitchRow title={t('photos.onlyMyAlbumsLabel')} value={onlyMine} onChange={setOnlyMine} />
      ) : null}
      {(onlyMine ? albums.filter(isMine) : albums).map((album) => (
        <AlbumRow
          key={album.id}
          album={album}
          onOpen={() => navigation.navigate('AlbumViewer', { albumId: album.id, title })}
          onRemove={isMine(album) ? () => offerRemoval(album.id) : undefined}
        />
      ))}
    </View>
  );
}

interface AlbumRowProps {
  album: PhotoAlbum;
  onOpen: () => void;
  onRemove?: () => Promise<unknown>;
}

function AlbumRow({ album, onOpen, onRemove }: AlbumRowProps) {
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
  if (!onRemove) return row;
  return (
    <SwipeableRow
      itemId={album.id}
      endAction={{ icon: '🗑', label: t('common.delete'), color: colors.danger, onOpen: onRemove }}
      style={styles.swipeable}
    >
      {row}
    </SwipeableRow>
  );
}

const styles = StyleSheet.create({
  shelf: { gap: spacing.sm, padding: spacing.md },
  cover: { width: 56, height: 70, borderRadius: 8 },
  swipeable: { borderRadius: 12 },
});
