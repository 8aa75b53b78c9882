import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ChatMessage, MessageMetadata } from '@/core/api/records/chat';
import { formatMessageTimestamp } from '@/core/format/dates';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { resolveBubbleColor } from './bubbleColors';
import { senderNameOf } from './quotes';

export interface MessageBubbleProps {
  message: ChatMessage;
  isOwn: boolean;
  /** The row above is by the same sender and just as old: their name and picture are not said again. */
  continuesSender?: boolean;
  senderName?: string | null;
  senderAvatarUrl?: string | null;
  senderColorKey?: string | null;
  senderLanguage?: string | null;
  currentUserId?: number;
  hidePhotoInFeed?: boolean;
  /** The one video that plays inside the list. */
  isActiveVideo?: boolean;
  datingMatchPercent?: number;
  datingRelationshipIntent?: string;
  /** On the first picture of an album: all of its pictures, in order. */
  albumSiblings?: ChatMessage[];
  /** A bubble is drawn again when a property changes, so every handler must stay the same function. */
  onLongPress: (message: ChatMessage) => void;
  onPressSender: (senderId: number) => void;
  onPressContact?: (contact: MessageMetadata) => void;
  onHelp?: (messageId: number) => void;
  onResolveSignal?: (message: ChatMessage) => void;
  onReact?: (messageId: number, emoji: string) => void;
  onOpenComments?: (message: ChatMessage) => void;
  onPressDatingBadge?: (senderId: number) => void;
  onRetrySend?: (messageId: number) => void;
  onDiscardSend?: (messageId: number) => void;
}

export const MessageBubble = memo(function MessageBubble({
  message,
  isOwn,
  senderName,
  senderColorKey,
  onLongPress,
}: MessageBubbleProps) {
  const { colors } = useTheme();
  const color = resolveBubbleColor(senderColorKey, message.sender_id, colors.text);
  return (
    <View style={[styles.row, isOwn && styles.ownRow]}>
      <Pressable accessible={false} style={styles.column} onLongPress={() => onLongPress(message)}>
        {isOwn ? null : (
          <Text variant="caption" color="secondary">
            {senderNameOf(message.sender_id, senderName)}
          </Text>
        )}
        <View style={[styles.frame, { backgroundColor: color.bg }]}>
          <Text style={{ color: color.text }}>{message.content}</Text>
        </View>
        <Text variant="caption" color="secondary">
          {formatMessageTimestamp(message.created_at)}
        </Text>
      </Pressable>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginBottom: spacing.sm },
  ownRow: { justifyContent: 'flex-end' },
  column: { maxWidth: '80%' },
  frame: { borderRadius: radius.lg, overflow: 'hidden', paddingHorizontal: spacing.md, paddingVertical: spacing.sm },
});
