import { Pressable, StyleSheet, View } from 'react-native';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { DURATION_CHOICES } from '../planTables';
import type { Wizard } from '../useDietPlan';
import { isImpossible, paceLevel, paceMessage, paceOf, readKilos, withWeeks } from '../wizardRules';
import { PaceBox } from './PaceBox';

export function DurationStep({ choices, change }: Wizard) {
  const { colors } = useTheme();
  const { kilosText } = choices;
  const kilos = readKilos(kilosText);
  const pace = paceOf(choices);
  return (
    <Section title="📅 Sur quelle durée ?" hint={kilos > 0 ? `Objectif : perdre ${kilos} kg` : undefined}>
      <View role="radiogroup" aria-label="Durée" style={styles.tiles}>
        {DURATION_CHOICES.map((weeks) => {
          const isChosen = weeks === choices.weeks;
          const own = paceOf({ kilosText, weeks });
          const unit = weeks === 1 ? 'semaine' : 'semaines';
          return (
            <Pressable
              key={weeks}
              role="radio"
              aria-checked={isChosen}
              aria-label={`${weeks} ${unit}`}
              onPress={() => change((now) => withWeeks(now, weeks))}
              style={[
                styles.tile,
                { borderColor: colors.border },
                isImpossible(own) && { borderColor: '#dc2626', backgroundColor: '#dc262614' },
                isChosen && { borderColor: colors.primary, backgroundColor: `${colors.primary}22` },
              ]}
            >
              <Text style={styles.number}>{weeks}</Text>
              <Text variant="caption" color="secondary">
                {unit}
              </Text>
              {kilos > 0 ? (
                <Text style={[styles.pace, { color: paceLevel(own)?.ink }]}>{`${own.toFixed(1)} kg/sem`}</Text>
              ) : null}
            </Pressable>
          );
        })}
      </View>
      <PaceBox pace={pace} text={paceMessage(kilos, pace)} />
    </Section>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  // Three in a row.
  tile: { flexBasis: '28%', flexGrow: 1, alignItems: 'center', gap: 2, paddingVertical: 12, borderWidth: 1.5, borderRadius: radius.md },
  number: { fontSize: 24, fontWeight: '700' },
  pace: { fontSize: 12, fontWeight: '600' },
});
