import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ChatMessage } from '@/core/api/records/chat';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

export interface SignalLook {
  icon: string;
  color: string;
  label: string;
}

interface SignalBodyProps {
  message: ChatMessage;
  look: SignalLook;
  isOwn: boolean;
  currentUserId: number | undefined;
  onHelp: ((messageId: number) => void) | undefined;
  onResolveSignal: ((message: ChatMessage) => void) | undefined;
}

export function SignalBody({ message, look, isOwn, currentUserId, onHelp, onResolveSignal }: SignalBodyProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  // Each press takes back the one before, so the second of two quick ones must find another button.
  const [presses, setPresses] = useState(0);
  const { helpers = [], resolved_at, local_status } = message;
  const isHelping = helpers.some(({ user_id }) => user_id === currentUserId);
  return (
    <>
      <View style={styles.header}>
        <Text style={styles.icon}>{look.icon}</Text>
        <Text style={[styles.label, { color: look.color }]}>{look.label}</Text>
        {resolved_at ? (
          <Text color="secondary" style={styles.small}>
            ✅ {t('messageBubble.resolved')}
          </Text>
        ) : null}
      </View>
      <Text style={styles.content}>{message.content}</Text>
      {resolved_at || local_status ? null : isOwn ? (
        <Text accessibilityRole="button" color="link" style={styles.action} onPress={() => onResolveSignal?.(message)}>
          {t('messageBubble.markResolved')}
        </Text>
      ) : (
        <Text
          key={presses}
          accessibilityRole="button"
          accessibilityState={{ selected: isHelping }}
          aria-pressed={isHelping}
          style={[styles.action, { color: isHelping ? look.color : colors.primary }]}
          onPress={() => {
            setPresses(presses + 1);
            onHelp?.(message.id);
          }}
        >
          {t(isHelping ? 'messageBubble.youAreHelping' : 'messageBubble.iCanHelp')}
        </Text>
      )}
      {helpers.length > 0 ? (
        <Text color="secondary" style={styles.small}>
          {t('messageBubble.helpersOffering', { count: helpers.length })}
        </Text>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, marginBottom: 2 },
  icon: { fontSize: 16 },
  label: { fontSize: 14, fontWeight: '700', flexShrink: 1 },
  content: { fontSize: 16, lineHeight: 22 },
  action: { fontSize: 15, fontWeight: '600', paddingVertical: 6 },
  small: { fontSize: 12 },
});
