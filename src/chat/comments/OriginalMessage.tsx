import { StyleSheet, View } from 'react-native';
import type { ChatMessage } from '@/core/api/records/chat';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { contactName, detailsOf } from '../bubble/details';
import { Photo } from '../bubble/Photo';
import { quotePreview } from '../bubble/quotes';
import { useSecureMedia } from '../bubble/useSecureMedia';

/** The message that is being commented on. */
export function OriginalMessage({ message }: { message: ChatMessage }) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  return (
    <View style={[styles.card, { backgroundColor: colors.surface, borderColor: colors.border }]}>
      <View style={styles.head}>
        <Avatar userId={message.sender_id} size={28} />
        <Text color="secondary" style={styles.label}>
          {t('comments.originalMessage')}
        </Text>
      </View>
      <Preview message={message} />
    </View>
  );
}

function Preview({ message }: { message: ChatMessage }) {
  const { type, content } = message;
  const { colors } = useTheme();
  const { t } = useTranslation();
  const picture = useSecureMedia(type === 'image' ? content : null);
  if (type === 'image' && content) {
    const style = [styles.picture, { backgroundColor: colors.border }];
    return <Photo content={content} uri={picture} contentFit="cover" style={style} />;
  }
  const texts: Partial<Record<ChatMessage['type'], string>> = {
    voice: `🎤 ${t('comments.previewVoice')}`,
    location: `📍 ${t('messageBubble.locationShared')}`,
    file: `📄 ${t('messageBubble.pdfDocument')}`,
    video: quotePreview({ type }),
    contact: `👤 ${contactName(detailsOf(message))}`,
  };
  const text = texts[type] ?? content;
  return text ? <Text numberOfLines={type === 'text' ? 6 : 4}>{text}</Text> : null;
}

const styles = StyleSheet.create({
  card: { gap: spacing.sm, padding: 12, borderWidth: 1, borderRadius: radius.md },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  label: { fontSize: 13 },
  picture: { width: '100%', height: 160, borderRadius: radius.sm },
});
