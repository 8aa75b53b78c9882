import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { resolveMediaUrl } from '@/core/media/mediaUrl';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Picture } from '@/core/ui/Picture';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import type { ChatInputProps } from './chatInputProps';
import { quotePreview } from '../bubble/quotes';

interface ComposerChipsProps extends ChatInputProps {
  isRecording: boolean;
  isResting: boolean;
  onCancelRecording: () => void;
}

/** What the next send will carry, and what is on its way. */
export function ComposerChips(props: ComposerChipsProps) {
  const { activeSignal, replyingTo, pendingImage, pendingAlbum, pendingVideo, isSending = false } = props;
  const progress = props.sendingPercent ? ` ${props.sendingPercent}%` : '';
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { user } = useAuth();

  return (
    <>
      {activeSignal && (
        <Chip color={activeSignal.color} cancelLabel="✕ annuler" onCancel={props.onCancelSignal}>
          <Text numberOfLines={1} style={[styles.signal, { color: activeSignal.color }]}>
            {`${activeSignal.icon} ${activeSignal.label}`}
          </Text>
        </Chip>
      )}
      {replyingTo && (
        <Chip onCancel={props.onCancelReply}>
          <Text style={styles.sign}>↩️</Text>
          <Text numberOfLines={1} style={[styles.text, styles.strong]}>
            {replyingTo.senderName}
          </Text>
          <Text style={styles.sign}>·</Text>
          <Text numberOfLines={1} style={[styles.text, styles.quote]}>
            {quotePreview(replyingTo)}
          </Text>
        </Chip>
      )}
      {pendingImage && (
        <Attachment
          pictures={[pendingImage.uri]}
          hint={t('chatInput.pendingImageHint')}
          progress={isSending ? progress : undefined}
          onCancel={props.onCancelPendingImage}
        />
      )}
      {pendingAlbum && pendingAlbum.length > 0 && (
        <Attachment
          pictures={pendingAlbum.slice(0, 3).map(({ uri }) => uri)}
          hint={t('chatInput.pendingAlbumHint', { count: pendingAlbum.length })}
          progress={isSending ? progress : undefined}
          onCancel={props.onCancelPendingAlbum}
        />
      )}
      {isSending && !pendingImage && !pendingAlbum?.length && <Running text={t('messageBubble.sending') + progress} />}
      {props.isFindingPosition && <Running text={t('chatInput.location')} />}
      {props.isUploadingVideo && <Running text={props.videoProgressLabel || t('chatInput.uploadingVideo')} />}
      {pendingVideo && (
        <Chip onCancel={props.onCancelPendingVideo} disabled={isSending}>
          <Picture
            source={resolveMediaUrl(pendingVideo.posterUrl)}
            style={[styles.picture, { backgroundColor: colors.border }]}
          />
          <Text style={styles.text}>{t('chatInput.pendingVideoHint')}</Text>
        </Chip>
      )}
      {props.isRecording && (
        <>
          <Chip
            color={colors.danger}
            cancelLabel={`✕ ${t('chatInput.cancelRecording')}`}
            onCancel={props.onCancelRecording}
          >
            <Text color="danger" style={styles.text}>
              {props.isResting ? `🎤 ${t('comments.previewVoice')}` : `🔴 ${t('chatInput.recording')}`}
            </Text>
          </Chip>
          {user?.preferred_language === 'ar' && (
            <Text color="secondary" style={styles.notice}>
              {t('common.arabicVoiceDialectNoticeShort')}
            </Text>
          )}
        </>
      )}
    </>
  );
}

/** Something that the user need not wait for. */
function Running({ text }: { text: string }) {
  const { colors } = useTheme();
  return (
    <Chip>
      <ActivityIndicator size="small" color={colors.primary} />
      <Text accessibilityLiveRegion="polite" style={styles.text}>
        {text}
      </Text>
    </Chip>
  );
}

interface AttachmentProps {
  pictures: string[];
  hint: string;
  /** Only while the pictures are on their way. */
  progress: string | undefined;
  onCancel?: () => void;
}

function Attachment({ pictures, hint, progress, onCancel }: AttachmentProps) {
  const isSending = progress !== undefined;
  const { colors } = useTheme();
  const { t } = useTranslation();
  return (
    <Chip onCancel={onCancel} disabled={isSending}>
      <View style={styles.pictures}>
        {pictures.map((uri, index) => (
          <Image
            key={index}
            source={uri}
            style={[styles.picture, { backgroundColor: colors.border }, index > 0 && styles.overlapping]}
          />
        ))}
      </View>
      <Text accessibilityLiveRegion="polite" style={styles.text}>
        {isSending ? t('messageBubble.sending') + progress : hint}
      </Text>
      {isSending && <ActivityIndicator size="small" color={colors.primary} />}
    </Chip>
  );
}

interface ChipProps {
  /** Tints the chip and draws a border around it. */
  color?: string;
  cancelLabel?: string;
  onCancel?: () => void;
  disabled?: boolean;
  children: ReactNode;
}

function Chip({ color, cancelLabel = '✕', onCancel, disabled = false, children }: ChipProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const dress = color
    ? { backgroundColor: `${color}22`, borderColor: color }
    : { backgroundColor: colors.background, borderColor: colors.border };
  return (
    <View style={[styles.chip, dress]}>
      <View style={styles.content}>{children}</View>
      {onCancel && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={cancelLabel === '✕' ? t('common.cancel') : cancelLabel}
          accessibilityState={{ disabled }}
          disabled={disabled}
          hitSlop={12}
          onPress={onCancel}
          style={disabled && styles.faint}
        >
          <Text color="secondary" style={styles.text}>
            {cancelLabel}
          </Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  text: { flexShrink: 1, fontSize: 13 },
  strong: { maxWidth: '50%', fontWeight: '700' },
  sign: { fontSize: 13 },
  quote: { flex: 1 },
  signal: { flexShrink: 1, fontSize: 12, fontWeight: '600' },
  notice: { fontSize: 11 },
  pictures: { flexDirection: 'row' },
  picture: { width: 36, height: 36, borderRadius: 6 },
  overlapping: { marginStart: -16 },
  faint: { opacity: 0.4 },
});
