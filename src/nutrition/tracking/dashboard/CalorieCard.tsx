import { Pressable, StyleSheet, View } from 'react-native';
import type { DayTotals, NutritionStatsReport } from '../stats/records';
import type { NutritionDashboard } from './records';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { amountOf } from '../../shared/amounts';
import { InfoButton } from '../../shared/InfoButton';
import { judgementColors } from '../../shared/judgement';
import { fallbackTarget, macroColor, MACROS, macroTargets, type MacroTargets } from './macros';

interface CalorieCardProps {
  title: string;
  record: NutritionDashboard;
  goal: number;
  onStep: (direction: 1 | -1) => void;
  /** The last seven days, where a plan says what to make of them. */
  week: NutritionStatsReport | undefined;
}

export function CalorieCard({ title, record, goal, onStep, week }: CalorieCardProps) {
  const { colors } = useTheme();
  const { today_stats: stats, today_calories_burned: burned, profile } = record;
  const eaten = amountOf(stats?.calories_total);
  const filled = Math.min(100, Math.round((eaten / goal) * 100));
  const isLocked = profile?.progressive_goal_enabled === true;
  const targets = macroTargets(profile);

  return (
    <Card style={styles.card}>
      <Text variant="caption" color="secondary">
        {title}
      </Text>
      <View style={styles.row}>
        <Text style={styles.eaten}>{String(stats?.calories_total ?? 0)}</Text>
        <View style={styles.goalRow}>
          <Text color="secondary">/</Text>
          <GoalButton label="Baisser l'objectif" sign="−" isLocked={isLocked} onPress={() => onStep(-1)} />
          <Text style={styles.goal}>{`${goal} kcal`}</Text>
          <GoalButton label="Augmenter l'objectif" sign="+" isLocked={isLocked} onPress={() => onStep(1)} />
        </View>
      </View>
      <View
        role="progressbar"
        aria-valuenow={filled}
        aria-label={title}
        style={[styles.bar, { backgroundColor: colors.border }]}
      >
        <View style={[styles.filled, { width: `${filled}%`, backgroundColor: colors.primary }]} />
      </View>

      <Caption
        text="Macros du jour"
        title="Cibles journalières"
        message="Les cibles affichées sont calculées pour une journée entière, à partir de ton objectif calorique quotidien."
      />
      <MacroColumns
        amounts={stats ?? {}}
        targets={
          targets ?? {
            protein: Math.round(fallbackTarget(goal, 'protein')),
            carbs: Math.round(fallbackTarget(goal, 'carbs')),
            fat: Math.round(fallbackTarget(goal, 'fat')),
          }
        }
      />

      {week && targets ? (
        <>
          <View style={[styles.line, { backgroundColor: colors.border }]} />
          <Caption
            text="📅 Cette semaine (plan)"
            title="Cibles hebdomadaires"
            message="Les cibles affichées sont calculées sur 7 jours (cible journalière × 7), à partir de ton plan nutritionnel actif."
          />
          <MacroColumns
            amounts={sumOf(week.daily ?? [])}
            targets={{ protein: 7 * targets.protein, carbs: 7 * targets.carbs, fat: 7 * targets.fat }}
          />
        </>
      ) : null}

      {amountOf(burned) ? (
        <>
          <View style={[styles.line, { backgroundColor: colors.border }]} />
          <View style={styles.balance}>
            <Text style={[styles.small, styles.burned]}>🏃 Activités</Text>
            <Text style={[styles.small, styles.burned]}>{`−${burned} kcal`}</Text>
          </View>
          <View style={styles.balance}>
            <Text style={styles.small}>Net</Text>
            <Text style={[styles.small, styles.bold]}>{`${Math.max(0, eaten - amountOf(burned))} kcal`}</Text>
          </View>
        </>
      ) : null}
    </Card>
  );
}

const sumOf = (days: DayTotals[]): DayTotals =>
  Object.fromEntries(MACROS.map(({ total }) => [total, days.reduce((sum, day) => sum + amountOf(day[total]), 0)]));

function Caption({ text, ...info }: { text: string; title: string; message: string }) {
  return (
    <View style={styles.caption}>
      <Text variant="caption" color="secondary">
        {text}
      </Text>
      <InfoButton {...info} />
    </View>
  );
}

function MacroColumns({ amounts, targets }: { amounts: DayTotals; targets: MacroTargets }) {
  const { t } = useTranslation();
  return (
    <View style={styles.columns}>
      {MACROS.map(({ macro, total, label }) => {
        const amount = Math.round(amountOf(amounts[total]));
        const color = macroColor(macro, amountOf(amounts[total]), targets[macro]);
        return (
          <View key={macro} style={styles.column}>
            <Text style={[styles.bold, color ? { color } : undefined]}>{`${amount}g`}</Text>
            <Text variant="caption" color="secondary">
              {t(label)}
            </Text>
            <Text color="secondary" style={styles.target}>{`cible : ${targets[macro]}g`}</Text>
          </View>
        );
      })}
    </View>
  );
}

interface GoalButtonProps {
  label: string;
  sign: string;
  /** The calorie challenge sets the goal; a press says so. */
  isLocked: boolean;
  onPress: () => void;
}

function GoalButton({ label, sign, isLocked, onPress }: GoalButtonProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: isLocked ? '#e5e7eb' : `${colors.primary}20`, opacity: pressed ? 0.6 : 1 },
      ]}
    >
      <Text style={[styles.sign, { color: isLocked ? '#9ca3af' : colors.primary }]}>{sign}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, borderRadius: radius.lg },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.sm },
  goalRow: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  eaten: { fontSize: 34, fontWeight: '700' },
  goal: { fontSize: 16, fontWeight: '600' },
  button: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: 18 },
  sign: { fontSize: 20, lineHeight: 24, fontWeight: '700' },
  bar: { height: 8, borderRadius: 4, overflow: 'hidden' },
  filled: { height: 8, borderRadius: 4 },
  caption: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  columns: { flexDirection: 'row', gap: spacing.sm },
  column: { flex: 1, minWidth: 0, alignItems: 'center' },
  target: { fontSize: 11 },
  line: { height: StyleSheet.hairlineWidth },
  balance: { flexDirection: 'row', justifyContent: 'space-between' },
  small: { fontSize: 14 },
  bold: { fontWeight: '700' },
  burned: { color: judgementColors.poor },
});
