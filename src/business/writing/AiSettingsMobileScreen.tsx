import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { AiBrandVoice } from './records';
import { useEdits } from '@/core/hooks/useEdits';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { showDialog } from '@/core/ui/over/dialog';
import { FormPage } from '@/core/ui/FormPage';
import { Labelled, LabelledField } from '@/core/ui/fields/LabelledField';
import { Section } from '@/core/ui/Section';
import { SwitchRow } from '@/core/ui/fields/SwitchRow';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { ProPlaceholder } from '../shared/ProPlaceholder';
import { brandVoiceOf, draftPrompt, isPromptActive, promptPreview } from './brandVoice';
import { COPY_LANGUAGES, COPY_TONES } from './copyChoices';

const loadVoice = async (adminToken: string): Promise<AiBrandVoice> =>
  brandVoiceOf((await businessApi.getAiBrandVoice(adminToken)).settings);

type TextFieldName = Exclude<keyof AiBrandVoice, 'use_context_prompt'>;

export function AiSettingsMobileScreen({ navigation }: ScreenProps<'AiSettingsMobile'>) {
  const { t } = useTranslation();
  const { busy, send } = useSend(() => t('aiSettings.errorGeneric'), { as: 'business' });
  const loaded = useLoaded(['brand voice'], loadVoice, { as: 'business', onFocus: false, afterBreaks: true });
  const { form: voice, change, save } = useEdits('brand voice', {
    loaded,
    formOf: brandVoiceOf,
    write: async (token, typed) => {
      await businessApi.saveAiBrandVoice(token, typed);
      return () => typed;
    },
    forgotten: ['use_context_prompt'],
  });
  const [isPreviewShown, setIsPreviewShown] = useState(false);
  // The form stands only on what was really loaded: saving sends all of it.
  if (!loaded.data) return <ProPlaceholder {...loaded} />;
  // The page closes once it is saved, with whatever was typed meanwhile.
  const field = (name: TextFieldName) => ({
    value: voice[name],
    onChangeText: (text: string) => change({ [name]: text }),
    editable: !busy,
  });

  const handleSave = () =>
    send(save, () =>
      void showDialog({ title: t('aiSettings.savedTitle'), message: t('aiSettings.savedBody') }).then(
        () => navigation.isFocused() && navigation.goBack(),
      ),
    );

  return (
    <FormPage>
      <Section title={t('aiSettings.profileSection')} hint={t('aiSettings.profileSectionSubtitle')}>
        <SwitchRow
          title={t('aiSettings.contextPromptLabel')}
          detail={t(isPromptActive(voice) ? 'aiSettings.promptActive' : 'aiSettings.promptInactive')}
          value={voice.use_context_prompt}
          onChange={(use_context_prompt) => change({ use_context_prompt })}
          disabled={busy}
        />
        <LabelledField
          label={t('aiSettings.userRole')}
          placeholder={t('aiSettings.userRolePlaceholder')}
          {...field('user_role')}
        />
        <LabelledField
          label={t('aiSettings.targetAudience')}
          placeholder={t('aiSettings.targetAudiencePlaceholder')}
          {...field('target_audience')}
        />
        <LabelledField
          label={t('aiSettings.productsServices')}
          placeholder={t('aiSettings.productsServicesPlaceholder')}
          {...field('products_services')}
        />
        <LabelledField
          label={t('aiSettings.workContext')}
          placeholder={t('aiSettings.workContextPlaceholder')}
          multiline
          numberOfLines={2}
          style={styles.twoLines}
          {...field('work_context')}
        />
        <View style={styles.promptHead}>
          <Text style={styles.promptLabel}>{t('aiSettings.contextPromptLabel')}</Text>
          <TextLink disabled={busy} onPress={() => change({ ai_context_prompt: draftPrompt(voice, t) })}>
            {t('aiSettings.generatePromptBtn')}
          </TextLink>
        </View>
        <LabelledField
          label={t('aiSettings.contextPromptHint')}
          accessibilityLabel={t('aiSettings.contextPromptLabel')}
          placeholder={t('aiSettings.contextPromptPlaceholder')}
          multiline
          numberOfLines={4}
          style={styles.prompt}
          {...field('ai_context_prompt')}
        />
        <TextLink expanded={isPreviewShown} onPress={() => setIsPreviewShown(!isPreviewShown)}>
          {t(isPreviewShown ? 'aiSettings.hidePreview' : 'aiSettings.showPreview')}
        </TextLink>
        {isPreviewShown ? (
          <Text variant="caption" color="secondary">
            {promptPreview(voice)}
          </Text>
        ) : null}
      </Section>

      <Section title={t('aiSettings.brandVoiceSection')}>
        <LabelledField
          label={t('aiSettings.companyName')}
          placeholder={t('aiSettings.companyNamePlaceholder')}
          {...field('company_name')}
        />
        <LabelledField
          label={t('aiSettings.sector')}
          placeholder={t('aiSettings.sectorPlaceholder')}
          {...field('sector')}
        />
        <LabelledField
          label={t('aiSettings.description')}
          placeholder={t('aiSettings.descriptionPlaceholder')}
          multiline
          numberOfLines={2}
          style={styles.twoLines}
          {...field('description')}
        />
        <Labelled label={t('aiSettings.defaultTone')}>
          <ChoiceChips
            label={t('aiSettings.defaultTone')}
            choices={COPY_TONES.map((key) => ({ key, label: t(`copywriter.tones.${key}`) }))}
            chosen={voice.default_tone}
            onChoose={(default_tone) => change({ default_tone })}
            disabled={busy}
          />
        </Labelled>
        <Labelled label={t('aiSettings.defaultLanguage')}>
          <ChoiceChips
            label={t('aiSettings.defaultLanguage')}
            choices={COPY_LANGUAGES.map((key) => ({ key, label: t(`languages.${key}`) }))}
            chosen={voice.default_language}
            onChoose={(default_language) => change({ default_language })}
            disabled={busy}
          />
        </Labelled>
        <LabelledField
          label={t('aiSettings.avoidWords')}
          placeholder={t('aiSettings.avoidWordsPlaceholder')}
          {...field('avoid_words')}
        />
      </Section>
      <Button label={t(busy ? 'aiSettings.saving' : 'aiSettings.saveBtn')} disabled={busy} onPress={handleSave} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  twoLines: { minHeight: 60 },
  promptHead: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  promptLabel: { flex: 1, fontWeight: '600' },
  prompt: { minHeight: 90, fontSize: 14 },
});
