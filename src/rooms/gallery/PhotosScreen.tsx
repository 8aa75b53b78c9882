import { useState } from 'react';
import { Pressable } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { useTheme } from '@/core/theme/useTheme';
import { EmptyState } from '@/core/ui/EmptyState';
import { PendingPage } from '@/core/ui/Pending';
import { Screen } from '@/core/ui/Screen';
import { useTranslation } from '@/i18n';
import { AlbumRow, AlbumShelf } from './AlbumShelf';
import { PhotoGrid } from './PhotoGrid';
import { PhotoViewer } from './PhotoViewer';
import { RoomPicture } from './RoomPicture';
import { useAlbums, usePhotos } from './useGallery';

/** All photos of a conversation. */
export function PhotosScreen({ route, navigation }: ScreenProps<'Photos'>) {
  const { roomId, roomType, title } = route.params;
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { photos, senderOf } = usePhotos(route.params);
  const isRoom = roomType === 'flight';
  const albums = useAlbums(isRoom ? roomId : null);
  const { data, failure, reload } = photos;
  /** As they were when one was opened: another one that comes in must not take its place. */
  const [opened, setOpened] = useState<{ photos: NonNullable<typeof data>; firstIndex: number } | null>(null);

  if (!data) return <PendingPage failure={failure} reload={reload} message={t('photos.errorLoad')} />;
  return (
    <Screen>
      <PhotoGrid
        photos={data}
        header={isRoom ? <AlbumShelf roomId={roomId} title={title} albums={albums} /> : undefined}
        before={albums.shown.map((album) => (
          <AlbumRow
            key={album.id}
            album={album}
            onOpen={() => navigation.navigate('AlbumViewer', { albumId: album.id, title })}
            onRemove={albums.isMine(album) ? () => albums.offerRemoval(album.id) : undefined}
          />
        ))}
        empty={<EmptyState icon="🖼️" text={t('photos.empty')} />}
        renderTile={(photo, index, side) => (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`${senderOf(photo)} ${index + 1}/${data.length}`}
            onPress={() => setOpened({ photos: data, firstIndex: index })}
          >
            <RoomPicture
              reference={photo.content}
              contentFit="cover"
              style={{ width: side, height: side, backgroundColor: colors.border }}
            />
          </Pressable>
        )}
      />
      {opened ? <PhotoViewer {...opened} senderOf={senderOf} onClose={() => setOpened(null)} /> : null}
    </Screen>
  );
}
