import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { ChoiceGroup } from '@/core/ui/fields/ChoiceGroup';
import { ChoiceTiles } from '@/core/ui/fields/ChoiceTiles';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { AiThinkingDots } from '@/nutrition/shared/AiThinkingDots';
import { Notice } from '../../frame/Notice';
import { BUDGET_CHOICES, COOKING_LEVELS, INTENSITY_LEVELS, rotationText } from '../planTables';
import type { Wizard } from '../useDietPlan';
import { isImpossible, paceLevel, paceOf, readKilos, withChosenIntensity, type PlanChoices } from '../wizardRules';
import { PaceBox } from './PaceBox';

export function LaunchStep({ choices, change, error, generate, isGenerating }: Wizard) {
  const { colors } = useTheme();
  return (
    <>
      <Summary choices={choices} />
      <Intensity
        intensity={choices.intensity}
        onChoose={(intensity) => change((now) => withChosenIntensity(now, intensity))}
      />
      <Section title="💰 Budget">
        <ChoiceTiles
          label="Budget"
          choices={BUDGET_CHOICES}
          chosen={choices.budget}
          onChoose={(budget) => change((now) => ({ ...now, budget }))}
        />
      </Section>
      <Section title="🍳 Niveau cuisine">
        <ChoiceTiles
          label="Niveau cuisine"
          choices={COOKING_LEVELS}
          chosen={choices.cookingLevel}
          onChoose={(cookingLevel) => change((now) => ({ ...now, cookingLevel }))}
        />
      </Section>
      {isGenerating ? (
        <View style={styles.generating}>
          <AiThinkingDots color={colors.primary} />
          <Text color="secondary">Coach Orvane génère votre plan...</Text>
        </View>
      ) : (
        <Button label="✨ Générer mon plan personnalisé" onPress={generate} />
      )}
      {error ? <Notice tone="red" text={error} /> : null}
    </>
  );
}

function Summary({ choices }: { choices: PlanChoices }) {
  const { colors } = useTheme();
  const kilos = readKilos(choices.kilosText);
  const pace = paceOf(choices);
  const level = paceLevel(pace);
  const sign = pace > 1.5 ? '⚠️' : pace > 1 ? '⚡' : '✅';
  const rows = [
    { label: '⚖️ Objectif', value: kilos > 0 ? `${kilos} kg à perdre` : 'Non précisé' },
    { label: '📅 Durée', value: `${choices.weeks} semaine(s)` },
    ...(level ? [{ label: '📉 Rythme', value: `${pace.toFixed(2)} kg/sem. ${sign}`, color: level.ink }] : []),
    { label: '🍽️ Régime', value: rotationText(choices.dietTypes) },
  ];
  const border = isImpossible(pace) ? '#dc2626' : pace > 1.5 ? '#f97316' : colors.border;
  return (
    <View style={[styles.summary, { backgroundColor: colors.surface, borderColor: border }]}>
      <Text accessibilityRole="header" style={styles.heading}>
        📋 Récapitulatif
      </Text>
      {rows.map(({ label, value, color }: { label: string; value: string; color?: string }) => (
        <View key={label} style={styles.row}>
          <Text color="secondary" style={styles.label}>
            {label}
          </Text>
          <Text style={[styles.value, color ? { color } : null]}>{value}</Text>
        </View>
      ))}
      {isImpossible(pace) ? (
        <PaceBox
          pace={pace}
          text={`🚨 ${pace.toFixed(1)} kg/sem. est biologiquement irréalisable. Le coach adaptera au maximum, mais il est fortement conseillé d'augmenter la durée (← Retour).`}
        />
      ) : null}
    </View>
  );
}

const intensities = INTENSITY_LEVELS.map((label, index) => ({ key: index + 1, label }));

function Intensity({ intensity, onChoose }: { intensity: number; onChoose: (intensity: number) => void }) {
  const { colors } = useTheme();
  return (
    <Section title="🎯 Intensité du régime" hint={INTENSITY_LEVELS[intensity - 1]}>
      <ChoiceGroup
        label="Intensité"
        choices={intensities}
        chosen={intensity}
        onChoose={onChoose}
        style={styles.row}
        choiceStyle={(isChosen, { key }) => [
          styles.level,
          { borderColor: colors.primary },
          key < intensity && { backgroundColor: `${colors.primary}33` },
          isChosen && { backgroundColor: colors.primary },
        ]}
      >
        {(isChosen, { key }) => (
          <Text color={isChosen ? 'inverted' : undefined} style={styles.strong}>
            {key}
          </Text>
        )}
      </ChoiceGroup>
      <View style={styles.row}>
        <Text variant="caption" color="secondary">
          Souple
        </Text>
        <Text variant="caption" color="secondary">
          Restrictif
        </Text>
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  summary: { gap: 10, padding: spacing.md, borderWidth: 1.5, borderRadius: radius.lg },
  heading: { fontSize: 17, fontWeight: '600' },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 10 },
  label: { flexShrink: 0, fontSize: 14 },
  value: { flexShrink: 1, fontSize: 14, fontWeight: '600' },
  strong: { fontWeight: '700' },
  level: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: radius.sm },
  generating: { minHeight: 52, alignItems: 'center', justifyContent: 'center', gap: 8 },
});
