/*
 * Draws the dashboard's cards about the body and the day: recent weights, a week of points, last
 * night's sleep and the steps walked. The cards get their data as props and keep no state. Sums,
 * marks and calories are worked out in cardRules, which leaves layout and wording here. The points
 * card has a part of its own, one column for a day, where gains stand above a middle line and
 * losses hang below it.
 */
import { StyleSheet, View } from 'react-native';
import type { Amount } from '@/core/api/records/amount';
import type { CroquettesSummary, NutritionDashboard } from '../records';
import { useToday } from '@/core/hooks/useClock';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { amountOf } from '../../../shared/amounts';
import { storedDayText } from '../../../shared/days';
import type { PedometerState } from '../../../shared/steps/pedometer';
import { croquettesWeek, sleepMark, walkingCalories, type CroquettesDay } from './cardRules';

/**
 * Takes the first three check-ins in the order given and does not sort them, so the caller has to
 * put the newest first. A weight without a usable amount shows a dash, so that no "null kg" or "0
 * kg" appears.
 */
export function WeightCard({ checkIns }: { checkIns: NonNullable<NutritionDashboard['recent_check_ins']> }) {
  return (
    <Card style={styles.column}>
      <Text variant="caption" color="secondary">
        Évolution du poids
      </Text>
      {checkIns.slice(0, 3).map(({ id, check_in_date, weight_kg }) => (
        <View key={id} style={styles.between}>
          <Text style={styles.small}>{storedDayText(check_in_date, 'shortMonth')}</Text>
          <Text style={[styles.small, styles.bold]}>{amountOf(weight_kg) ? `${weight_kg} kg` : '—'}</Text>
        </View>
      ))}
    </Card>
  );
}

const GAIN = '#FF9500';
const LOSS = '#E53935';

/**
 * The week is built from today's date, so the columns move on when useToday gives a new day. The
 * days come oldest first and there are seven of them, which makes index 6 today.
 */
export function CroquettesCard({ total, history }: CroquettesSummary) {
  const today = useToday();
  return (
    <Card style={[styles.column, styles.croquettes, { borderStartColor: GAIN }]}>
      <View style={styles.row}>
        <Text aria-hidden>🐱</Text>
        <Text style={[styles.grow, styles.bold, { color: GAIN }]}>Croquettes Orvane</Text>
        <Text style={[styles.bold, { color: GAIN }]}>{[total, '🟠'].join(' ')}</Text>
      </View>
      <View style={styles.row}>
        {croquettesWeek(history, today).map((day, index) => (
          <CroquettesColumn key={day.day} {...day} isToday={index === 6} />
        ))}
      </View>
    </Card>
  );
}

/**
 * Both halves have a fixed height, and a missing figure is a blank and not left out; otherwise the
 * middle line would jump from day to day. Eight bars of 5 with gaps of 1 take 47 of the 48 in a
 * half, so a higher limit of bars in cardRules needs a taller half.
 */
function CroquettesColumn({ letter, sum, bars, isToday }: CroquettesDay & { isToday: boolean }) {
  const { colors } = useTheme();
  // The bars fade by 0.08 one after the other: 1, 0.92, 0.84 and so on. The eighth would get 0.44
  // and is held at 0.5.
  const stack = (color: string) =>
    Array.from({ length: bars }, (_, index) => (
      <View key={index} style={[styles.point, { backgroundColor: color, opacity: Math.max(0.5, 1 - 0.08 * index) }]} />
    ));
  // A sum of zero is neither gained nor lost and leaves the column empty, while null, a day
  // without entries, draws the small dot.
  const gained = sum !== null && sum > 0;
  const lost = sum !== null && sum < 0;
  return (
    <View style={styles.day}>
      <Text style={[styles.points, { color: '#4CAF50' }]}>{gained ? `+${sum}` : ' '}</Text>
      <View style={[styles.half, styles.upper]}>
        {gained ? stack(GAIN) : null}
        {sum === null ? <View style={[styles.none, { backgroundColor: colors.border }]} /> : null}
      </View>
      <View style={styles.half}>{lost ? stack(LOSS) : null}</View>
      <Text style={[styles.points, { color: '#F44336' }]}>{lost ? String(sum) : ' '}</Text>
      <Text style={[styles.letter, isToday ? [styles.bold, { color: GAIN }] : { color: colors.textSecondary }]}>
        {letter}
      </Text>
    </View>
  );
}

/**
 * The amount is turned into a number only for the mark; the text prints it as it came, so "6.5"
 * gives "6.5h" with the sign "~".
 */
export function SleepCard({ hours }: { hours: Amount }) {
  const { sign, color } = sleepMark(Number(hours));
  return (
    <Card style={styles.row}>
      <Text aria-hidden style={styles.icon}>
        😴
      </Text>
      <View style={styles.grow}>
        <Text variant="caption" color="secondary">
          Sommeil cette nuit
        </Text>
        <Text style={styles.bold}>{`${hours}h`}</Text>
      </View>
      <Text style={[styles.mark, { color }]}>{sign}</Text>
    </Card>
  );
}

const thousands = new Intl.NumberFormat('fr');

/**
 * Unknown steps and minutes count as 0. With 73 minutes and a weight of 80 the line reads "~73 min
 * · −341 kcal".
 */
export function StepsCard({ steps, walkingMinutes, weight }: Omit<PedometerState, 'isAvailable'> & { weight: number }) {
  return (
    <Card style={styles.row}>
      <Text aria-hidden style={styles.icon}>
        👟
      </Text>
      <View style={styles.grow}>
        <Text variant="caption" color="secondary">
          Pas aujourd'hui
        </Text>
        <Text style={styles.bold}>{thousands.format(steps ?? 0)}</Text>
      </View>
      <Text color="secondary" style={styles.small}>
        {`~${walkingMinutes ?? 0} min · −${walkingCalories(walkingMinutes, weight)} kcal`}
      </Text>
    </Card>
  );
}

/**
 * In the upper half flex-end sets the bars down on the middle line; without it gains would hang
 * from the top.
 */
const styles = StyleSheet.create({
  column: { gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  between: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing.sm },
  grow: { flex: 1, minWidth: 0 },
  small: { fontSize: 14 },
  bold: { fontWeight: '700' },
  icon: { fontSize: 26 },
  mark: { fontSize: 20, fontWeight: '700' },
  croquettes: { borderStartWidth: 3 },
  day: { flex: 1, alignItems: 'center' },
  points: { fontSize: 10, lineHeight: 14, fontWeight: '700' },
  half: { height: 48, gap: 1, alignItems: 'center' },
  upper: { justifyContent: 'flex-end' },
  point: { width: 18, height: 5, borderRadius: 1 },
  none: { width: 8, height: 8, borderRadius: 4 },
  letter: { fontSize: 12 },
});
