import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { CustomVignette } from '@/core/api/records/rooms';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { ChoiceGroup } from '@/core/ui/fields/ChoiceGroup';
import { TextField } from '@/core/ui/fields/TextField';
import { Toggle } from '@/core/ui/fields/Toggle';
import { useTranslation } from '@/i18n';
import { type SignalCategories, VIGNETTE_COLORS, VIGNETTE_ICONS, VIGNETTE_LABEL_MAX } from './useSignalCategories';

const choicesOf = <Key extends string>(keys: readonly Key[]) => keys.map((key) => ({ key, label: key }));

export function SignalCategoriesTab({ categories }: { categories: SignalCategories }) {
  const { t } = useTranslation();
  const { data, failure, reload, toggle, remove, draft } = categories;
  return (
    <>
      <Section title={t('roomSettings.vignettesTitle')} hint={t('roomSettings.vignettesHint')}>
        {!data && !failure ? <Text color="secondary">{t('common.loading')}</Text> : null}
        {failure ? <LoadFailure compact failure={failure} onRetry={reload} /> : null}
        {data?.catalog.map((category) => (
          <CategoryRow key={category.id} category={category}>
            <Toggle
              label={category.label}
              value={category.enabled}
              onChange={(enabled) => toggle(category.id, enabled)}
            />
          </CategoryRow>
        ))}
        {data && data.custom.length > 0 ? (
          <Text variant="caption" color="secondary">
            {t('roomSettings.customVignettesLabel')}
          </Text>
        ) : null}
        {data?.custom.map((category) => (
          <CategoryRow key={category.id} category={category}>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={`${t('common.delete')} ${category.label}`}
              hitSlop={8}
              onPress={() => void remove(category)}
              style={styles.remove}
            >
              <Text color="danger">✕</Text>
            </Pressable>
          </CategoryRow>
        ))}
      </Section>
      {data || failure ? <NewCategory draft={draft} /> : null}
    </>
  );
}

function CategoryRow({ category, children }: { category: CustomVignette; children: ReactNode }) {
  return (
    <View style={styles.row}>
      <Text aria-hidden style={styles.icon}>
        {category.icon}
      </Text>
      <Text style={[styles.label, { color: category.color }]}>{category.label}</Text>
      {children}
    </View>
  );
}

function NewCategory({ draft }: { draft: SignalCategories['draft'] }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const placeholder = t('roomSettings.vignetteLabelPlaceholder', { max: VIGNETTE_LABEL_MAX });
  return (
    <Section title={t('roomSettings.createVignetteTitle')}>
      <ChoiceGroup
        choices={choicesOf(VIGNETTE_ICONS)}
        chosen={draft.icon}
        onChoose={draft.setIcon}
        style={styles.choices}
        choiceStyle={(isChosen) => [styles.chip, { borderColor: isChosen ? colors.primary : colors.border }]}
      >
        {(_, { label }) => <Text style={styles.icon}>{label}</Text>}
      </ChoiceGroup>
      <ChoiceGroup
        choices={choicesOf(VIGNETTE_COLORS)}
        chosen={draft.color}
        onChoose={draft.setColor}
        style={styles.choices}
        choiceStyle={(isChosen, { key }) => [
          styles.swatch,
          { backgroundColor: key },
          isChosen && { borderWidth: 3, borderColor: colors.text },
        ]}
      />
      <TextField
        value={draft.label}
        onChangeText={(text) => draft.setLabel(text.slice(0, VIGNETTE_LABEL_MAX))}
        maxLength={VIGNETTE_LABEL_MAX}
        placeholder={placeholder}
      />
      <Text variant="caption" color="secondary" style={styles.counter}>
        {`${draft.label.length}/${VIGNETTE_LABEL_MAX}`}
      </Text>
      <Button
        label={t(draft.isCreating ? 'common.loading' : 'roomSettings.createVignetteButton')}
        disabled={!draft.label.trim() || draft.isCreating}
        onPress={draft.create}
      />
    </Section>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { fontSize: 20 },
  label: { flex: 1, fontWeight: '600' },
  remove: { padding: spacing.sm },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  chip: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: radius.pill,
  },
  swatch: { width: 40, height: 40, borderRadius: radius.pill },
  counter: { alignSelf: 'flex-end' },
});
