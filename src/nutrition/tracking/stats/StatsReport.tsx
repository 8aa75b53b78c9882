import { StyleSheet, View } from 'react-native';
import type { Amount } from '@/core/api/records/amount';
import type { NutritionStatsReport } from './records';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { amountOf, shownAmount } from '../../shared/amounts';
import { storedDayText } from '../../shared/days';
import { calorieBars, daysText, processedColors } from './statsRules';

export function StatsReport({ report }: { report: NutritionStatsReport }) {
  const { colors } = useTheme();
  const { days_requested, days_with_data, summary, check_ins = [], ultra_processed_pct } = report;
  const weighed = check_ins.filter(({ weight_kg }) => amountOf(weight_kg));
  const missing = days_requested - days_with_data;
  return (
    <>
      <Section title={`Résumé — ${daysText(days_with_data)} sur ${days_requested}`}>
        <View style={styles.row}>
          <Figure isBig value={shownAmount(summary?.total_meals)} label="repas" />
          <Figure isBig value={shownAmount(summary?.avg_calories)} label="kcal/jour moy." />
        </View>
        <View style={styles.row}>
          <Figure value={`${shownAmount(summary?.avg_protein)}g`} label="Protéines" />
          <Figure value={`${shownAmount(summary?.avg_carbs)}g`} label="Glucides" />
          <Figure value={`${shownAmount(summary?.avg_fat)}g`} label="Lipides" />
        </View>
      </Section>
      <CaloriesPerDay report={report} />
      {weighed.length > 0 ? <Weights checkIns={weighed} /> : null}
      {missing > 0 ? (
        <View style={[styles.notice, { backgroundColor: colors.border }]}>
          <Text style={styles.small}>{`💡 ${daysText(missing)} sans repas enregistré sur la période`}</Text>
        </View>
      ) : null}
      {ultra_processed_pct === null || ultra_processed_pct === undefined ? null : (
        <FoodQuality processed={ultra_processed_pct} scores={report.nutri_score_distribution} />
      )}
    </>
  );
}

function Figure({ value, label, isBig = false }: { value: string; label: string; isBig?: boolean }) {
  return (
    <View style={styles.figure}>
      <Text style={isBig ? styles.bigValue : styles.value}>{value}</Text>
      <Text variant="caption" color="secondary">
        {label}
      </Text>
    </View>
  );
}

function CaloriesPerDay({ report }: { report: NutritionStatsReport }) {
  const { colors } = useTheme();
  const bars = calorieBars(report);
  return (
    <Section title="Calories par jour">
      {bars.length === 0 ? <Text color="secondary">Aucune donnée</Text> : null}
      {bars.map(({ day, value, filled, color }) => (
        <View key={day} style={styles.line}>
          <Text color="secondary" style={styles.day}>
            {storedDayText(day, 'shortMonth')}
          </Text>
          <View style={[styles.bar, { backgroundColor: colors.border }]}>
            <View style={[styles.filled, { width: `${filled}%`, backgroundColor: colors[color] }]} />
          </View>
          <Text style={styles.calories}>{value}</Text>
        </View>
      ))}
    </Section>
  );
}

function Weights({ checkIns }: { checkIns: NonNullable<NutritionStatsReport['check_ins']> }) {
  return (
    <Section title="Évolution du poids">
      {checkIns.map(({ check_in_date, weight_kg, energy_level, mood_level }) => (
        <View key={check_in_date} style={styles.line}>
          <Text color="secondary" style={styles.day}>
            {storedDayText(check_in_date, 'shortMonth')}
          </Text>
          <Text style={[styles.grow, styles.bold]}>{`${weight_kg} kg`}</Text>
          {energy_level ? <Text style={styles.small}>{`⚡️ ${energy_level}/5`}</Text> : null}
          {mood_level ? <Text style={styles.small}>{`😊 ${mood_level}`}</Text> : null}
        </View>
      ))}
    </Section>
  );
}

const nutriScores = [
  { letter: 'a', color: '#038141', ink: '#fff' },
  { letter: 'b', color: '#85BB2F', ink: '#fff' },
  { letter: 'c', color: '#FECB02', ink: '#000' },
  { letter: 'd', color: '#EE8100', ink: '#fff' },
  { letter: 'e', color: '#E63E11', ink: '#fff' },
] as const;

interface FoodQualityProps {
  processed: Amount;
  scores: NutritionStatsReport['nutri_score_distribution'];
}

function FoodQuality({ processed, scores }: FoodQualityProps) {
  const { background, ink } = processedColors(amountOf(processed));
  return (
    <Section title="🧪 Qualité alimentaire">
      <View style={styles.line}>
        <View style={styles.grow}>
          <Text>Aliments ultra-transformés</Text>
          <Text variant="caption" color="secondary">
            Nova 4 — industriels
          </Text>
        </View>
        <View style={[styles.pill, { backgroundColor: background }]}>
          <Text style={[styles.bold, { color: ink }]}>{`${processed}%`}</Text>
        </View>
      </View>
      {scores && nutriScores.some(({ letter }) => scores[letter]) ? (
        <>
          <Text>Nutri-Score</Text>
          <View style={styles.row}>
            {nutriScores.map(({ letter, color, ink: letterInk }) => (
              <View key={letter} style={styles.figure}>
                <View style={[styles.square, { backgroundColor: color }]}>
                  <Text style={[styles.bold, { color: letterInk }]}>{letter.toUpperCase()}</Text>
                </View>
                <Text style={styles.small}>{String(scores[letter] ?? 0)}</Text>
              </View>
            ))}
          </View>
        </>
      ) : null}
    </Section>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm },
  figure: { flex: 1, minWidth: 0, alignItems: 'center', gap: 2 },
  bigValue: { fontSize: 28, fontWeight: '700' },
  value: { fontSize: 17, fontWeight: '700' },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  day: { width: 62, fontSize: 13 },
  bar: { flex: 1, height: 10, borderRadius: 5, overflow: 'hidden' },
  filled: { height: 10, borderRadius: 5 },
  calories: { width: 46, fontSize: 13, fontWeight: '600', textAlign: 'right' },
  grow: { flex: 1, minWidth: 0 },
  bold: { fontWeight: '700' },
  small: { fontSize: 14 },
  notice: { padding: 12, borderRadius: radius.md },
  pill: { paddingHorizontal: 12, paddingVertical: 4, borderRadius: radius.pill },
  square: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: 6 },
});
