import { StyleSheet, View } from 'react-native';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { ChoiceGroup } from '@/core/ui/fields/ChoiceGroup';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { Notice } from '../../frame/Notice';
import { DIET_TYPES } from '../planTables';
import type { Wizard } from '../useDietPlan';
import { mostDietTypes, withDietType } from '../wizardRules';

export function DietStep({ choices, change }: Wizard) {
  const { colors } = useTheme();
  const { weeks, dietTypes } = choices;
  const most = mostDietTypes(weeks);
  const isFull = most > 1 && dietTypes.length >= most;
  return (
    <Section
      title="🍽️ Type de régime"
      hint={
        weeks === 1
          ? 'Pour 1 semaine, choisissez 1 seul type de régime'
          : `Pour ${weeks} semaines, choisissez 1 à ${most} type(s) — un par semaine en rotation`
      }
    >
      {isFull ? (
        <Notice
          tone="blue"
          text={`ℹ️ Maximum atteint (${most} type(s) pour ${weeks} sem.). Désélectionnez-en un pour en changer.`}
        />
      ) : null}
      <ChoiceGroup
        choices={DIET_TYPES.map((type) => ({ ...type, disabled: isFull && !dietTypes.includes(type.key) }))}
        chosen={dietTypes}
        onChoose={(key) => change((now) => withDietType(now, key))}
        style={styles.chips}
        choiceStyle={(isChosen, { disabled }) => [
          styles.chip,
          { borderColor: colors.border },
          isChosen && { borderColor: colors.primary, backgroundColor: `${colors.primary}22` },
          disabled && styles.dim,
        ]}
      >
        {(isChosen, { key, label, emoji, description }) => (
          <>
            <Text aria-hidden style={styles.emoji}>
              {emoji}
            </Text>
            <Text style={styles.label}>{label}</Text>
            <Text color="secondary" style={styles.description}>
              {description.join('\n')}
            </Text>
            {isChosen && dietTypes.length > 1 ? (
              <View style={[styles.position, { backgroundColor: colors.primary }]}>
                <Text color="inverted" style={styles.number}>
                  {dietTypes.indexOf(key) + 1}
                </Text>
              </View>
            ) : null}
          </>
        )}
      </ChoiceGroup>
    </Section>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  // Two in a row; the odd last one keeps its half.
  chip: { flexBasis: '44%', flexGrow: 1, maxWidth: '48.5%', alignItems: 'center', gap: 2, paddingVertical: 10, paddingHorizontal: 4, borderWidth: 1.5, borderRadius: radius.md },
  dim: { opacity: 0.4 },
  emoji: { fontSize: 26 },
  label: { fontSize: 13, fontWeight: '700', textAlign: 'center' },
  description: { fontSize: 11, lineHeight: 15, textAlign: 'center' },
  position: {
    position: 'absolute',
    top: 6,
    end: 6,
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
  },
  number: { fontSize: 12, fontWeight: '700' },
});
