import { useRef, useState } from 'react';
import { ActivityIndicator, FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { ComposerButton } from '@/chat/composer/ComposerButton';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Press } from '@/core/ui/Press';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { KeyboardAvoidingView } from '@/platform/layout/KeyboardAvoidingView';
import { useFlightAssistant, type AssistantChatEntry } from './useFlightAssistant';

export function FlightAssistantScreen({ route }: ScreenProps<'FlightAssistant'>) {
  const { colors } = useTheme();
  const { entries, isWaiting, ask } = useFlightAssistant(route.params);
  const list = useRef<FlatList>(null);

  return (
    <Screen>
      <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
        {entries.length === 0 ? (
          <Suggestions flightNumber={route.params.flightNumber} onAsk={ask} />
        ) : (
          <FlatList
            ref={list}
            data={entries}
            keyExtractor={({ id }) => id}
            renderItem={({ item }) => <Bubble entry={item} />}
            onContentSizeChange={() => list.current?.scrollToEnd({ animated: true })}
            keyboardShouldPersistTaps="handled"
            style={styles.fill}
            contentContainerStyle={styles.list}
          />
        )}
        {isWaiting ? <ActivityIndicator color={colors.primary} style={styles.waiting} /> : null}
        <QuestionField isWaiting={isWaiting} onAsk={ask} />
      </KeyboardAvoidingView>
    </Screen>
  );
}

function Suggestions({ flightNumber, onAsk }: { flightNumber: string; onAsk: (question: string) => void }) {
  const { colors } = useTheme();
  const { t, list } = useTranslation();
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.fill} contentContainerStyle={styles.suggestions}>
      <Text aria-hidden style={styles.robot}>
        🤖
      </Text>
      <Text variant="subtitle" color="secondary" style={styles.prompt}>
        {t('flightAssistant.prompt', { flightNumber })}
      </Text>
      {list('flightAssistant.suggestions').map((question) => (
        <Press
          key={question}
          onPress={() => onAsk(question)}
          style={[styles.suggestion, { borderColor: colors.border }]}
        >
          <Text color="link">{question}</Text>
        </Press>
      ))}
    </ScrollView>
  );
}

function Bubble({ entry: { role, text, isError } }: { entry: AssistantChatEntry }) {
  const { colors } = useTheme();
  if (role === 'user') {
    return (
      <View style={[styles.bubble, styles.question, { backgroundColor: colors.primary }]}>
        <Text color="inverted">{text}</Text>
      </View>
    );
  }
  const look = isError
    ? { backgroundColor: `${colors.danger}1a`, borderColor: colors.danger }
    : { backgroundColor: colors.surface, borderColor: colors.border };
  return (
    <View accessibilityLiveRegion="polite" style={[styles.bubble, styles.answer, look]}>
      <Text selectable>{text}</Text>
    </View>
  );
}

function QuestionField({ isWaiting, onAsk }: { isWaiting: boolean; onAsk: (question: string) => boolean }) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const [text, setText] = useState('');
  const send = () => {
    if (onAsk(text)) setText('');
  };
  return (
    <View style={[styles.foot, { borderTopColor: colors.border }]}>
      <TextField
        value={text}
        onChangeText={setText}
        placeholder={t('flightAssistant.inputPlaceholder')}
        editable={!isWaiting}
        returnKeyType="send"
        onSubmitEditing={send}
        style={styles.field}
      />
      <ComposerButton
        icon="➤"
        label={t('chatInput.receiptSend')}
        fill="primary"
        disabled={isWaiting || !text.trim()}
        onPress={send}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { gap: spacing.sm, padding: spacing.md },
  suggestions: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: spacing.lg },
  robot: { fontSize: 32 },
  prompt: { lineHeight: 22, marginBottom: spacing.sm, textAlign: 'center' },
  suggestion: { width: '100%', minHeight: 48, justifyContent: 'center', paddingHorizontal: spacing.md, borderWidth: 1, borderRadius: radius.md },
  bubble: { maxWidth: '85%', paddingHorizontal: spacing.md, paddingVertical: 10, borderRadius: radius.md },
  question: { alignSelf: 'flex-end' },
  answer: { alignSelf: 'flex-start', borderWidth: 1 },
  waiting: { padding: spacing.sm },
  foot: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, padding: spacing.sm, borderTopWidth: StyleSheet.hairlineWidth },
  field: { flex: 1, minWidth: 0 },
});
