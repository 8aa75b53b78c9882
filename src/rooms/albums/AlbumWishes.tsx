import { StyleSheet, View } from 'react-native';
import { eventTypes } from '@/core/format/eventTypes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { SwitchRow } from '@/core/ui/fields/SwitchRow';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { ambiances } from './albumChoice';
import type { NewAlbum } from './useNewAlbum';

interface AlbumWishesProps {
  album: NewAlbum;
  onlyMine: boolean;
  setOnlyMine: (onlyMine: boolean) => void;
}

/** What an album is to look, read and sound like. */
export function AlbumWishes({ album, onlyMine, setOnlyMine }: AlbumWishesProps) {
  const { t } = useTranslation();
  const { wishes, wish, music, pickMusic, isUploading } = album;
  const looks = ambiances(t).map(({ swatch, ...look }) => ({
    ...look,
    mark: <View style={[styles.swatch, { backgroundColor: swatch }]} />,
  }));
  return (
    <>
      <Text variant="subtitle" style={styles.label}>
        {t('createAlbum.themeLabel')}
      </Text>
      <ChoiceChips
        label={t('createAlbum.themeLabel')}
        choices={eventTypes(t)}
        chosen={wishes.theme}
        onChoose={(theme) => wish({ theme })}
      />
      <Text variant="subtitle" style={styles.label}>
        {t('createAlbum.ambianceLabel')}
      </Text>
      <ChoiceChips
        label={t('createAlbum.ambianceLabel')}
        choices={looks}
        chosen={wishes.ambiance}
        onChoose={(ambiance) => wish({ ambiance })}
      />
      <LabelledField
        label={t('createAlbum.introLabel')}
        placeholder={t('createAlbum.introPlaceholder')}
        value={wishes.intro}
        onChangeText={(intro) => wish({ intro })}
        multiline
        style={styles.intro}
      />
      <LabelledField
        label={t('createAlbum.styleHintLabel')}
        placeholder={t('createAlbum.styleHintPlaceholder')}
        value={wishes.style}
        onChangeText={(style) => wish({ style })}
        multiline
        style={styles.style}
      />
      <Text variant="subtitle" style={styles.label}>
        {t('createAlbum.musicLabel')}
      </Text>
      <Button
        variant="outline"
        label={music?.name ? `🎵 ${music.name}` : t('createAlbum.pickMusic')}
        loading={isUploading}
        onPress={pickMusic}
      />
      <SwitchRow title={t('createAlbum.onlyMineLabel')} value={onlyMine} onChange={setOnlyMine} />
      <SwitchRow
        title={t('createAlbum.photoBorderLabel')}
        value={wishes.photoBorder}
        onChange={(photoBorder) => wish({ photoBorder })}
      />
      <SwitchRow
        title={t('createAlbum.isPublicLabel')}
        value={wishes.isPublic}
        onChange={(isPublic) => wish({ isPublic })}
      />
      <SwitchRow
        title={t('createAlbum.shareInRoomLabel')}
        value={wishes.shareInRoom}
        onChange={(shareInRoom) => wish({ shareInRoom })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  label: { marginTop: spacing.sm, fontWeight: '600' },
  swatch: { width: 12, height: 12, borderRadius: 6, borderWidth: 1, borderColor: '#00000026' },
  intro: { minHeight: 80 },
  style: { minHeight: 60 },
});
