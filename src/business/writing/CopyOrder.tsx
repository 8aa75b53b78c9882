import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { CopyBrief } from './records';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { InView } from '@/core/ui/InView';
import { Labelled, LabelledField } from '@/core/ui/fields/LabelledField';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { writtenIn } from '@/core/ui/writtenIn';
import { useTranslation } from '@/i18n';
import { FormScrollView } from '@/platform/layout/FormScrollView';
import { copy } from './copy';
import {
  COPY_CONTENT_TYPES,
  COPY_LANGUAGES,
  COPY_LENGTHS,
  COPY_TONES,
  COPY_TYPE_ICONS,
  isContentType,
} from './copyChoices';

interface CopyOrderProps {
  header: ReactNode;
  order: CopyBrief;
  onChange: (changes: Partial<CopyBrief>) => void;
  result: string | null;
  busy: boolean;
  onGenerate: () => void;
}

/** What is to be written, and below it what came of it. */
export function CopyOrder({ header, order, onChange, result, busy, onGenerate }: CopyOrderProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const type = isContentType(order.content_type) ? order.content_type : 'custom';
  return (
    <Screen>
      {header}
      <FormScrollView contentContainerStyle={styles.page}>
        <Labelled label={t('copywriter.typeLabel')}>
          <ChoiceChips
            label={t('copywriter.typeLabel')}
            choices={COPY_CONTENT_TYPES.map((key) => ({
              key,
              icon: COPY_TYPE_ICONS[key],
              label: t(`copywriter.types.${key}`),
            }))}
            chosen={order.content_type}
            onChoose={(content_type) => onChange({ content_type })}
          />
        </Labelled>
        <LabelledField
          label={t('copywriter.briefLabel')}
          placeholder={t(`copywriter.briefPlaceholders.${type}`)}
          multiline
          numberOfLines={4}
          style={styles.brief}
          value={order.brief}
          onChangeText={(brief) => onChange({ brief })}
        />
        <Labelled label={t('copywriter.toneLabel')}>
          <ChoiceChips
            label={t('copywriter.toneLabel')}
            choices={COPY_TONES.map((key) => ({ key, label: t(`copywriter.tones.${key}`) }))}
            chosen={order.tone}
            onChoose={(tone) => onChange({ tone })}
          />
        </Labelled>
        <Labelled label={t('copywriter.lengthLabel')}>
          <ChoiceChips
            label={t('copywriter.lengthLabel')}
            choices={COPY_LENGTHS.map((key) => ({ key, label: t(`copywriter.lengths.${key}`) }))}
            chosen={order.length_pref}
            onChoose={(length_pref) => onChange({ length_pref })}
          />
        </Labelled>
        <Labelled label={t('copywriter.languageLabel')}>
          <ChoiceChips
            label={t('copywriter.languageLabel')}
            choices={COPY_LANGUAGES.map((key) => ({ key, label: t(`languages.${key}`) }))}
            chosen={order.language}
            onChoose={(language) => onChange({ language })}
          />
        </Labelled>
        <Button
          label={t(busy ? 'copywriter.generating' : 'copywriter.generateBtn')}
          disabled={busy || !order.brief.trim()}
          onPress={onGenerate}
        />
        {busy ? <ActivityIndicator color={colors.primary} accessibilityLabel={t('common.loading')} /> : null}
        {result ? (
          <InView key={result}>
            <Card style={styles.result}>
              <Text accessibilityRole="header" style={styles.heading}>
                {t('copywriter.resultLabel')}
              </Text>
              <Text selectable style={[styles.text, writtenIn(order.language)]}>
                {result}
              </Text>
              <View style={styles.buttons}>
                <Button label={t('copywriter.copyBtn')} style={styles.button} onPress={() => void copy(result)} />
                <Button
                  variant="outline"
                  label={t('copywriter.regenerateBtn')}
                  disabled={busy || !order.brief.trim()}
                  style={styles.button}
                  onPress={onGenerate}
                />
              </View>
            </Card>
          </InView>
        ) : null}
      </FormScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: spacing.md, padding: spacing.md },
  brief: { minHeight: 100 },
  result: { gap: 12 },
  heading: { fontWeight: '600' },
  text: { lineHeight: 23 },
  buttons: { flexDirection: 'row', gap: spacing.sm },
  button: { flex: 1 },
});
