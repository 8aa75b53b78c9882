import { useEffect, useEffectEvent, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { roomsApi } from '@/core/api/roomsApi';
import { useUnderWay } from '@/core/hooks/useUnderWay';
import { resolveMessageMediaUrl } from '@/core/media/mediaUrl';
import { pickImage } from '@/core/media/pickImage';
import { uploadApi } from '@/core/media/uploads';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { FullScreen } from '@/core/ui/over/FullScreen';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { Picture } from '@/core/ui/Picture';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { CAPTION_LENGTH, type CoverCaption } from './useCoverCaption';
import type { RoomSettings } from './useRoomSettings';

const COVER_SHAPE: [number, number] = [3, 1];

const sources = {
  'camera-back': ['camera', 'back'],
  'camera-front': ['camera', 'front'],
  library: ['library', undefined],
} as const;

export function CoverPhoto({ settings, caption }: { settings: RoomSettings; caption: CoverCaption }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { roomId, room, isBusy, change } = settings;
  const [isUploading, follow] = useUnderWay(`cover of room ${roomId}`);
  const [isOpen, setIsOpen] = useState(false);
  const picture = resolveMessageMediaUrl(room.cover_photo_url);

  async function choose(from: keyof typeof sources): Promise<void> {
    if (isBusy('cover')) return;
    const [source, facing] = sources[from];
    const picked = await pickImage(source, facing, COVER_SHAPE);
    if (picked.status !== 'ok') return;
    await change(
      'cover',
      async (token) => {
        const { url } = await follow(uploadApi.image(token, picked.file));
        await roomsApi.setCoverPhoto(token, roomId, { coverPhotoUrl: url });
        return { cover_photo_url: url };
      },
      'roomSettings.errorCoverPhoto',
    );
  }

  const remove = () =>
    change(
      'cover',
      async (token) => {
        await roomsApi.setCoverPhoto(token, roomId, { coverPhotoUrl: null });
        return { cover_photo_url: null };
      },
      'roomSettings.errorCoverPhoto',
    );

  return (
    <Section title={t('roomSettings.coverPhotoTitle')} hint={t('roomSettings.coverPhotoHint')}>
      {picture ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('roomSettings.coverPhotoTitle')}
          onPress={() => setIsOpen(true)}
        >
          <Picture source={picture} contentFit="cover" style={[styles.strip, { backgroundColor: colors.border }]} />
        </Pressable>
      ) : null}
      {isBusy('cover') || isUploading ? (
        <ActivityIndicator color={colors.primary} style={styles.busy} />
      ) : (
        <>
          <View style={styles.buttons}>
            <Button
              variant="outline"
              label={t('roomSettings.coverPhotoTake')}
              onPress={() => void choose('camera-back')}
              style={styles.button}
            />
            <Button
              variant="outline"
              label={t('roomSettings.coverPhotoSelfie')}
              onPress={() => void choose('camera-front')}
              style={styles.button}
            />
            <Button
              variant="outline"
              label={t('roomSettings.coverPhotoGallery')}
              onPress={() => void choose('library')}
              style={styles.button}
            />
          </View>
          {picture ? (
            <TextLink color="danger" onPress={() => void remove()}>
              {t('roomSettings.coverPhotoRemove')}
            </TextLink>
          ) : null}
        </>
      )}
      <CaptionField caption={caption} isSaving={isBusy('caption')} />
      {picture && isOpen ? (
        <FullScreen closesOnTap onClose={() => setIsOpen(false)}>
          <Picture source={picture} contentFit="contain" style={styles.whole} />
        </FullScreen>
      ) : null}
    </Section>
  );
}

/** Saved when the field or the page is left. */
function CaptionField({ caption, isSaving }: { caption: CoverCaption; isSaving: boolean }) {
  const { t } = useTranslation();
  const { text, setText, save } = caption;
  const leave = useEffectEvent(() => caption.saveWhatWasTyped());
  useEffect(() => () => leave(), []);

  return (
    <View style={styles.caption}>
      <LabelledField
        label={t('roomSettings.coverCaptionLabel')}
        placeholder={t('roomSettings.coverCaptionPlaceholder')}
        value={text}
        onChangeText={setText}
        onBlur={() => void save()}
        maxLength={CAPTION_LENGTH}
        multiline
      />
      <Text variant="caption" color="secondary" style={styles.counter}>
        {`${text.length}/${CAPTION_LENGTH} ${isSaving ? t('roomSettings.coverCaptionSaving') : ''}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { width: '100%', aspectRatio: 3, borderRadius: radius.md },
  busy: { height: 52 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  button: { flexGrow: 1, paddingHorizontal: spacing.xs },
  caption: { gap: spacing.xs },
  counter: { alignSelf: 'flex-end' },
  whole: { width: '100%', height: '80%' },
});
