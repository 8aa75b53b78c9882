import { Pressable, StyleSheet, View } from 'react-native';
import { detailsOf } from '@/chat/bubble/details';
import type { ChatMessage } from '@/core/api/records/chat';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { RoomPicture } from '../gallery/RoomPicture';

interface AlbumTileProps {
  medium: ChatMessage;
  label: string;
  side: number;
  isChosen: boolean;
  isCover: boolean;
  onToggle: () => void;
  onStar: () => void;
}

/** A medium that may go into the album, and be its cover. */
export function AlbumTile({ medium, label, side, isChosen, isCover, onToggle, onStar }: AlbumTileProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const isVideo = medium.type === 'video';
  const badge = (isFull: boolean) => ({ backgroundColor: isFull ? colors.primary : '#00000059' });
  return (
    <View>
      <Pressable role="checkbox" aria-checked={isChosen} aria-label={label} onPress={onToggle}>
        <RoomPicture
          reference={isVideo ? detailsOf(medium).posterUrl : medium.content}
          contentFit="cover"
          style={{ width: side, height: side, backgroundColor: colors.border }}
        />
        {isVideo ? (
          <View style={styles.middle}>
            <Text style={styles.play}>▶</Text>
          </View>
        ) : null}
        <View style={[styles.badge, styles.atEnd, badge(isChosen)]}>
          {isChosen ? <Text style={styles.mark}>✓</Text> : null}
        </View>
      </Pressable>
      {isChosen ? (
        <Pressable
          role="checkbox"
          aria-checked={isCover}
          aria-label={`${t('roomSettings.coverPhotoTitle')} ${label}`}
          hitSlop={6}
          onPress={onStar}
          style={[styles.badge, styles.atStart, badge(isCover)]}
        >
          <Text style={styles.star}>{isCover ? '🌟' : '⭐'}</Text>
        </Pressable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  play: { color: '#FFFFFF', fontSize: 18 },
  badge: {
    position: 'absolute',
    top: 6,
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: '#FFFFFF',
    borderRadius: 12,
  },
  atEnd: { end: 6 },
  atStart: { start: 6 },
  mark: { color: '#FFFFFF', fontSize: 12, lineHeight: 16, fontWeight: '700' },
  star: { fontSize: 11, lineHeight: 15 },
});
