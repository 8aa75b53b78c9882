import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import { errorMessage } from '@/core/api/errorTexts';
import { useSend } from '@/core/hooks/useSend';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { InView } from '@/core/ui/InView';
import { Labelled } from '@/core/ui/fields/LabelledField';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { writtenIn } from '@/core/ui/writtenIn';
import { useTranslation } from '@/i18n';
import { CHATBOT_TEST_LANGUAGES } from './chatbotConfig';

/** A message to the chatbot as the service knows it: what isn't saved yet has no part in its reply. */
export function ChatbotTest({ isEnabled }: { isEnabled: boolean }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { busy, send } = useSend((failure) => errorMessage(failure, t('chatbot.errorGeneric'), 'none'), {
    as: 'business',
  });
  const [message, setMessage] = useState('');
  const [language, setLanguage] = useState<string>('fr');
  const [reply, setReply] = useState<{ text: string; language: string } | null>(null);

  function handleTest(): void {
    setReply(null);
    send(
      (token) => businessApi.testChatbot(token, { message: message.trim(), language }),
      (answer) => setReply(answer.reply ? { text: answer.reply, language } : null),
    );
  }

  return (
    <Section title={t('chatbot.testTitle')}>
      <Labelled label={t('chatbot.testLangLabel')}>
        <ChoiceChips
          label={t('chatbot.testLangLabel')}
          choices={CHATBOT_TEST_LANGUAGES.map((key) => ({ key, label: t(`languages.${key}`), fontSize: 13 }))}
          chosen={language}
          onChoose={setLanguage}
        />
      </Labelled>
      <View style={styles.line}>
        <TextField
          placeholder={t('chatbot.testPlaceholder')}
          value={message}
          onChangeText={setMessage}
          editable={isEnabled}
          style={styles.field}
        />
        <Button
          label={t('chatbot.testBtn')}
          loading={busy}
          disabled={!isEnabled || !message.trim()}
          onPress={handleTest}
        />
      </View>
      {reply ? (
        <InView style={[styles.reply, { backgroundColor: `${colors.primary}12` }]}>
          <Text variant="caption" color="secondary">
            {t('chatbot.testResult')}
          </Text>
          <Text style={writtenIn(reply.language)}>{reply.text}</Text>
        </InView>
      ) : null}
    </Section>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  field: { flex: 1, minWidth: 0 },
  reply: { gap: spacing.xs, padding: 12, borderRadius: radius.md },
});
