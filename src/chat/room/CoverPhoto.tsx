import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, View, useWindowDimensions } from 'react-native';
import type { RoomDetail } from '@/core/api/records/rooms';
import { resolveMessageMediaUrl } from '@/core/media/mediaUrl';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { showDialog } from '@/core/ui/over/dialog';
import { FullScreen } from '@/core/ui/over/FullScreen';
import { Picture } from '@/core/ui/Picture';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

interface CoverPhotoProps {
  roomId: number;
  room: RoomDetail;
  isOwner: boolean;
}

/** The room's own picture over the conversation: for everybody to look at, for the owner to change. */
export function CoverPhoto({ roomId, room, isOwner }: CoverPhotoProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const navigation = useNavigation();
  const { width, height } = useWindowDimensions();
  const [isOpen, setIsOpen] = useState(false);
  const { context_type: contextType, cover_photo_caption: caption } = room;
  const picture = resolveMessageMediaUrl(room.cover_photo_url);
  if (!picture) return null;

  function press(): void {
    if (!isOwner) return setIsOpen(true);
    if (contextType === 'friend_group') return navigation.navigate('FriendGroupSettings', { roomId });
    void showDialog({
      title: t('roomSettings.coverPhotoTitle'),
      buttons: [
        { label: `🔍 ${t('chat.coverPhotoView')}`, onPress: () => setIsOpen(true) },
        { label: `✏️ ${t('chat.coverPhotoEdit')}`, onPress: () => navigation.navigate('RoomSettings', { roomId }) },
        { label: t('common.cancel'), style: 'cancel' },
      ],
    });
  }

  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={caption || t('roomSettings.coverPhotoTitle')}
        onPress={press}
        style={[styles.strip, { backgroundColor: colors.border }]}
      >
        <Picture source={picture} contentFit="cover" transition={120} style={styles.picture} />
        {caption ? (
          <View style={styles.band}>
            <Text numberOfLines={2} style={styles.caption}>
              {caption}
            </Text>
          </View>
        ) : null}
      </Pressable>
      {isOpen ? (
        <FullScreen closesOnTap onClose={() => setIsOpen(false)}>
          <Picture source={picture} contentFit="contain" style={{ width, height: height * 0.8 }} />
        </FullScreen>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  strip: { height: 90 },
  picture: { width: '100%', height: '100%' },
  band: {
    position: 'absolute',
    start: 0,
    end: 0,
    bottom: 0,
    paddingHorizontal: spacing.md,
    paddingVertical: 4,
    backgroundColor: '#00000073',
  },
  caption: { color: '#FFFFFF', fontSize: 13, lineHeight: 18 },
});
