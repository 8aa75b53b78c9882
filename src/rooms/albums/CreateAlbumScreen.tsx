import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { PendingPage } from '@/core/ui/Pending';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { KeyboardAvoidingView } from '@/platform/layout/KeyboardAvoidingView';
import { PhotoGrid } from '../gallery/PhotoGrid';
import { AlbumTile } from './AlbumTile';
import { AlbumWishes } from './AlbumWishes';
import { useNewAlbum } from './useNewAlbum';

/** Has the service make a keepsake of the room's best photos. */
export function CreateAlbumScreen({ route }: ScreenProps<'CreateAlbum'>) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const album = useNewAlbum(route.params);
  const [onlyMine, setOnlyMine] = useState(false);
  const { choice, toggle, star } = album;
  const { data: all, failure, reload } = album.media;

  if (!all) return <PendingPage failure={failure} reload={reload} message={t('photos.errorLoad')} />;
  const media = onlyMine ? all.filter(({ sender_id }) => sender_id === user?.id) : all;

  return (
    <Screen>
      <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
        <PhotoGrid
          photos={media}
          header={
            <View style={styles.header}>
              <AlbumWishes album={album} onlyMine={onlyMine} setOnlyMine={setOnlyMine} />
              <Text variant="subtitle" style={styles.count}>
                {t('createAlbum.photosLabel', { count: choice.ids.length, max: media.length })}
              </Text>
              <Text color="secondary" style={styles.hint}>
                {t('createAlbum.coverHint')}
              </Text>
            </View>
          }
          empty={
            <Text color="secondary" style={styles.empty}>
              {t(onlyMine && all.length > 0 ? 'createAlbum.noPhotosOnlyMine' : 'createAlbum.noPhotosInGallery')}
            </Text>
          }
          renderTile={(medium, index, side) => (
            <AlbumTile
              medium={medium}
              label={`${index + 1}/${media.length}`}
              side={side}
              isChosen={choice.ids.includes(medium.id)}
              isCover={choice.coverId === medium.id}
              onToggle={() => toggle(medium.id)}
              onStar={() => star(medium.id)}
            />
          )}
        />
        <View style={styles.foot}>
          <Button label={t('createAlbum.generate')} loading={album.isGenerating} onPress={album.generate} />
        </View>
      </KeyboardAvoidingView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: { gap: spacing.sm, padding: spacing.md },
  count: { marginTop: spacing.sm, fontWeight: '600' },
  hint: { fontSize: 12, lineHeight: 17 },
  empty: { padding: spacing.lg, textAlign: 'center' },
  foot: { paddingHorizontal: spacing.md, paddingVertical: spacing.sm },
});
