import { Pressable, StyleSheet, View } from 'react-native';
import type { CompatibleMember, MessageComment } from '@/core/api/records/rooms';
import { formatMessageTimestamp } from '@/core/format/dates';
import { useMomentOfToday } from '@/core/hooks/useClock';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { Text, type TextColor } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { DatingHeartIcon } from '../bubble/DatingHeartIcon';
import { senderNameOf } from '../bubble/quotes';

const reactions = [
  { emoji: '✌️', color: 'link' },
  { emoji: '👎', color: 'danger' },
] as const;

interface CommentRowProps {
  comment: MessageComment;
  userId: number | undefined;
  /** How well the author and the user match, where they do. */
  match: CompatibleMember | undefined;
  onPressMatch: () => void;
  onReact: (emoji: string) => void;
  onReply: () => void;
  onDelete: () => void;
}

export function CommentRow({ comment, userId, match, onPressMatch, onReact, onReply, onDelete }: CommentRowProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const now = useMomentOfToday();
  const { sender_id, sender_name, sender_avatar_url, content, created_at } = comment;
  const isReply = Boolean(comment.parent_comment_id);

  return (
    <View style={[styles.row, isReply && styles.reply]}>
      <Avatar userId={sender_id} displayName={sender_name} avatarUrl={sender_avatar_url} size={28} />
      <View style={styles.column}>
        <View style={[styles.bubble, { backgroundColor: colors.surface }]}>
          <View style={styles.head}>
            <Text style={styles.name}>{senderNameOf(sender_id, sender_name)}</Text>
            {match && (
              <Pressable accessibilityRole="button" hitSlop={8} onPress={onPressMatch} style={styles.match}>
                <DatingHeartIcon intent={match.relationshipIntent || 'serious'} size={12} />
                <Text color="secondary" style={styles.small}>{`${match.matchPercent}%`}</Text>
              </Pressable>
            )}
          </View>
          <Text style={styles.content}>{content}</Text>
        </View>
        <View style={styles.actions}>
          <Text color="secondary" style={styles.small}>
            {formatMessageTimestamp(created_at, now)}
          </Text>
          {reactions.map(({ emoji, color }) => {
            const { count = 0, user_ids = [] } = comment.reactions?.find((one) => one.emoji === emoji) ?? {};
            const isOwn = userId !== undefined && user_ids.includes(userId);
            return (
              <Action
                key={emoji}
                label={count > 0 ? `${emoji} ${count}` : emoji}
                color={isOwn ? color : 'secondary'}
                selected={isOwn}
                onPress={() => onReact(emoji)}
              />
            );
          })}
          {!isReply && <Action label={t('comments.reply')} color="secondary" onPress={onReply} />}
          {sender_id === userId && <Action label={t('common.delete')} color="danger" onPress={onDelete} />}
        </View>
      </View>
    </View>
  );
}

interface ActionProps {
  label: string;
  color: TextColor;
  selected?: boolean;
  onPress: () => void;
}

function Action({ label, color, selected, onPress }: ActionProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={selected === undefined ? undefined : { selected }}
      aria-pressed={selected}
      hitSlop={{ top: 10, bottom: 10, left: 5, right: 5 }}
      onPress={onPress}
    >
      <Text color={color} style={[styles.small, selected && styles.strong]}>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm },
  reply: { marginStart: 36 },
  column: { flexShrink: 1, gap: spacing.xs },
  bubble: {
    alignSelf: 'flex-start',
    gap: 2,
    paddingHorizontal: 12,
    paddingVertical: spacing.sm,
    borderRadius: radius.lg,
  },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: spacing.sm },
  name: { fontSize: 13, fontWeight: '700' },
  match: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  content: { fontSize: 15, lineHeight: 21 },
  actions: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 14, paddingHorizontal: 12 },
  small: { fontSize: 12 },
  strong: { fontWeight: '700' },
});
