import { StyleSheet } from 'react-native';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { ChoiceGroup } from '@/core/ui/fields/ChoiceGroup';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { DURATION_CHOICES } from '../planTables';
import type { Wizard } from '../useDietPlan';
import { isImpossible, paceLevel, paceMessage, paceOf, readKilos, withWeeks } from '../wizardRules';
import { PaceBox } from './PaceBox';

const durations = DURATION_CHOICES.map((key) => {
  const unit = key === 1 ? 'semaine' : 'semaines';
  return { key, unit, label: `${key} ${unit}` };
});

export function DurationStep({ choices, change }: Wizard) {
  const { colors } = useTheme();
  const { kilosText, weeks } = choices;
  const kilos = readKilos(kilosText);
  const pace = paceOf(choices);
  return (
    <Section title="📅 Sur quelle durée ?" hint={kilos > 0 ? `Objectif : perdre ${kilos} kg` : undefined}>
      <ChoiceGroup
        label="Durée"
        choices={durations}
        chosen={weeks}
        onChoose={(key) => change((now) => withWeeks(now, key))}
        style={styles.tiles}
        choiceStyle={(isChosen, { key }) => [
          styles.tile,
          { borderColor: colors.border },
          isImpossible(paceOf({ kilosText, weeks: key })) && { borderColor: '#dc2626', backgroundColor: '#dc262614' },
          isChosen && { borderColor: colors.primary, backgroundColor: `${colors.primary}22` },
        ]}
      >
        {(_, { key, unit }) => {
          const own = paceOf({ kilosText, weeks: key });
          return (
            <>
              <Text style={styles.number}>{key}</Text>
              <Text variant="caption" color="secondary">
                {unit}
              </Text>
              {kilos > 0 ? (
                <Text style={[styles.pace, { color: paceLevel(own)?.ink }]}>{`${own.toFixed(1)} kg/sem`}</Text>
              ) : null}
            </>
          );
        }}
      </ChoiceGroup>
      <PaceBox pace={pace} text={paceMessage(kilos, pace)} />
    </Section>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  // Three in a row, two where the pace would not fit.
  tile: {
    minWidth: 86,
    flexBasis: '28%',
    flexGrow: 1,
    alignItems: 'center',
    gap: 2,
    paddingVertical: 12,
    borderWidth: 1.5,
    borderRadius: radius.md,
  },
  number: { fontSize: 24, fontWeight: '700' },
  pace: { fontSize: 12, fontWeight: '600', textAlign: 'center' },
});
