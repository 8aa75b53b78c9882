import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { CoachChatMessage } from '../records';
import { useClock } from '@/core/hooks/useClock';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { AiThinkingDots } from '@/nutrition/shared/AiThinkingDots';
import { HoldArea } from '@/platform/layout/bare';
import { senderName, timeText } from './chatTexts';

const HOLD_MS = 400;

interface ChatRowProps {
  message: CoachChatMessage;
  isSpeaking: boolean;
  isSelected: boolean;
  onSpeak: (message: CoachChatMessage) => void;
  onStop: () => void;
  onHold: (id: CoachChatMessage['id']) => void;
  onReplay: (content: string) => void;
}

export const ChatRow = memo(function ChatRow(props: ChatRowProps) {
  const { message, isSpeaking, isSelected, onSpeak, onStop, onHold, onReplay } = props;
  const { colors } = useTheme();
  const { id, sender_type: sender, content, created_at } = message;
  const time = useClock(() => timeText(created_at));
  const isOwn = sender === 'client';
  const canBeRead = sender === 'ai' || sender === 'coach';
  return (
    <View style={isOwn ? styles.own : styles.other}>
      {isOwn ? null : (
        <View style={styles.sender}>
          <Text variant="caption" color="secondary">
            {senderName(message)}
          </Text>
          {canBeRead ? (
            <Pressable
              key={String(isSpeaking)}
              accessibilityRole="button"
              accessibilityLabel={isSpeaking ? 'Arrêter la lecture' : 'Lire à voix haute'}
              hitSlop={8}
              onPress={() => (isSpeaking ? onStop() : onSpeak(message))}
              style={styles.speaker}
            >
              <Text>{isSpeaking ? '⏹' : '🔊'}</Text>
            </Pressable>
          ) : null}
        </View>
      )}
      <HoldArea
        label={content}
        after={HOLD_MS}
        onLongPress={isOwn ? () => onHold(id) : undefined}
        style={[
          styles.bubble,
          isOwn
            ? { backgroundColor: colors.primary, borderColor: colors.primary }
            : { backgroundColor: colors.surface, borderColor: colors.border },
        ]}
      >
        <Text style={[styles.text, isOwn && styles.ownText]}>{content}</Text>
        <Text color="secondary" style={[styles.time, isOwn && styles.ownText]}>
          {time}
        </Text>
      </HoldArea>
      {isOwn && isSelected ? <TextLink onPress={() => onReplay(content)}>↺ Rejouer</TextLink> : null}
    </View>
  );
});

/** The AI coach is looking at the user's day. */
export function CheckingRow() {
  const { colors } = useTheme();
  return (
    <View style={styles.other}>
      <Text variant="caption" color="secondary">
        🤖 Coach Orvane
      </Text>
      <View style={[styles.bubble, styles.checking, { backgroundColor: colors.surface, borderColor: colors.border }]}>
        <Text variant="caption" color="secondary">
          Analyse de votre journée…
        </Text>
        <AiThinkingDots color={colors.primary} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  own: { alignItems: 'flex-end' },
  other: { alignItems: 'flex-start', gap: spacing.xs },
  sender: { minHeight: 28, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  speaker: { minWidth: 32, minHeight: 28, alignItems: 'center', justifyContent: 'center' },
  bubble: { maxWidth: '80%', gap: 4, paddingHorizontal: 14, paddingVertical: 10, borderWidth: 1, borderRadius: radius.lg },
  checking: { gap: 10 },
  text: { lineHeight: 22 },
  ownText: { color: '#fff' },
  time: { alignSelf: 'flex-end', fontSize: 11 },
});
