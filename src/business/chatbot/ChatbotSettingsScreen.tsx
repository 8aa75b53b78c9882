import { StyleSheet } from 'react-native';
import { businessApi } from '../shared/businessApi';
import { errorMessage } from '@/core/api/errorTexts';
import { useEdits } from '@/core/hooks/useEdits';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { showDialog } from '@/core/ui/over/dialog';
import { FormPage } from '@/core/ui/FormPage';
import { Labelled, LabelledField } from '@/core/ui/fields/LabelledField';
import { Section } from '@/core/ui/Section';
import { SwitchRow } from '@/core/ui/fields/SwitchRow';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { ProPlaceholder } from '../shared/ProPlaceholder';
import { CHATBOT_REPLY_LANGUAGES, chatbotConfigOf, type ChatbotForm, chatbotFormOf } from './chatbotConfig';
import { ChatbotTest } from './ChatbotTest';

const loadConfig = async (adminToken: string): Promise<ChatbotForm> =>
  chatbotFormOf((await businessApi.getChatbotSettings(adminToken)).settings);

export function ChatbotSettingsScreen({ navigation }: ScreenProps<'ChatbotSettings'>) {
  const { t } = useTranslation();
  const config = useLoaded(['chatbot'], loadConfig, { as: 'business', onFocus: false, afterBreaks: true });
  const { form, change, save } = useEdits('chatbot', {
    loaded: config,
    formOf: chatbotFormOf,
    write: async (token, typed) => {
      await businessApi.saveChatbotSettings(token, chatbotConfigOf(typed));
      return () => typed;
    },
    forgotten: ['is_enabled'],
  });
  const { busy, send } = useSend((failure) => errorMessage(failure, t('chatbot.errorGeneric'), 'none'), {
    as: 'business',
  });
  // The form stands only on what was really loaded: saving sends all of it.
  if (!config.data) return <ProPlaceholder {...config} />;

  const handleSave = () =>
    send(save, () =>
      void showDialog({ title: t('chatbot.savedTitle'), message: t('chatbot.savedBody') }).then(
        () => navigation.isFocused() && navigation.goBack(),
      ),
    );

  // The page closes once it is saved, with whatever was typed meanwhile.
  return (
    <FormPage>
      <Section>
        <SwitchRow
          title={t('chatbot.enabledLabel')}
          detail={t('chatbot.enabledHint')}
          value={form.is_enabled}
          onChange={(is_enabled) => change({ is_enabled })}
          disabled={busy}
        />
      </Section>
      <Section>
        <LabelledField
          label={t('chatbot.botNameLabel')}
          placeholder={t('chatbot.botNamePlaceholder')}
          value={form.bot_name}
          onChangeText={(bot_name) => change({ bot_name })}
          editable={!busy}
        />
        <Labelled label={t('chatbot.languageLabel')}>
          <ChoiceChips
            label={t('chatbot.languageLabel')}
            choices={CHATBOT_REPLY_LANGUAGES.map((key) => ({
              key,
              label: t(key === 'auto' ? 'chatbot.languageAuto' : `languages.${key}`),
            }))}
            chosen={form.language}
            onChoose={(language) => change({ language })}
            disabled={busy}
          />
        </Labelled>
        <LabelledField
          label={t('chatbot.customPromptLabel')}
          placeholder={t('chatbot.customPromptPlaceholder')}
          multiline
          numberOfLines={4}
          style={styles.prompt}
          value={form.custom_system_prompt}
          onChangeText={(custom_system_prompt) => change({ custom_system_prompt })}
          editable={!busy}
        />
        <Text variant="caption" color="secondary">
          {t('chatbot.customPromptHint')}
        </Text>
      </Section>
      <Button label={busy ? '…' : t('chatbot.save')} disabled={busy} onPress={handleSave} />
      <ChatbotTest isEnabled={form.is_enabled} />
    </FormPage>
  );
}

const styles = StyleSheet.create({ prompt: { minHeight: 90 } });
