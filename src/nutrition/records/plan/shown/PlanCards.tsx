import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { DietPlan, DietRotationPlan } from '../records';
import type { DietPlanDetail } from '../records';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { Lines } from '../../frame/Lines';
import { MealDays } from '../../frame/MealDays';
import { WeeklyFoodsBlock } from '../../frame/WeeklyFoodsBlock';
import { dietEmoji, MEAL_SLOTS, rotationText, WEEKDAY_LABELS } from '../planTables';
import { ShoppingByWeek, ShoppingListBlock } from './ShoppingLists';
import { WeekTabs } from './WeekTabs';

/** The plan that is followed week by week. */
export function PlanCard({ plan, onOpenJournal }: { plan: DietPlan; onOpenJournal: () => void }) {
  return (
    <Card style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>{`✅ Plan créé — ${plan.total_weeks} semaines`}</Text>
      <Overview text={plan.overview} />
      <Text style={styles.text}>{`🔄 Rotation : ${rotationText(plan.diet_types ?? [])}`}</Text>
      <Text style={styles.text}>{`📅 Du ${plan.start_date} au ${plan.end_date}`}</Text>
      <Lines items={plan.tips} sign="💡" />
      {plan.shopping_lists ? (
        <ShoppingByWeek key={plan.id} plan={plan} />
      ) : plan.shopping_list ? (
        <ShoppingListBlock shopping={plan.shopping_list} />
      ) : null}
      <Button label="📔 Voir dans le journal" onPress={onOpenJournal} />
      <Text variant="caption" color="secondary" style={styles.centred}>{`🤖 ${plan.ai_provider ?? 'Coach Orvane'}`}</Text>
    </Card>
  );
}

const Overview = ({ text }: { text: string | undefined }) =>
  text ? <Text style={[styles.text, styles.italic]}>{text}</Text> : null;

/** One diet without weeks. */
export function DetailCard({ detail }: { detail: DietPlanDetail }) {
  return (
    <Card style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>{`🍽️ ${detail.diet_name ?? ''}`}</Text>
      <Overview text={detail.overview} />
      <Lines title="📌 Principes clés" items={detail.key_principles} />
      <MealDays days={detail.example_days} dayLabels={WEEKDAY_LABELS} slots={MEAL_SLOTS} />
      <WeeklyFoodsBlock foods={detail.weekly_foods} />
      <Lines title="💡 Conseils pratiques" items={detail.tips} />
    </Card>
  );
}

/** Several diets in a cycle, one week at a time. */
export function RotationBlock({ rotation }: { rotation: DietRotationPlan }) {
  const [shown, setShown] = useState(0);
  const { weeks = [] } = rotation;
  const week = weeks[shown];
  if (!week) return null;
  return (
    <>
      <Card style={styles.card}>
        <Text accessibilityRole="header" style={styles.title}>{`🔄 Cycle de ${rotation.cycle_weeks} semaines`}</Text>
        <Overview text={rotation.rotation_overview} />
        <WeekTabs
          weeks={weeks.map(({ week_number, diet_type }) => ({ number: week_number, dietType: diet_type }))}
          shown={shown}
          onShow={setShown}
        />
        <Text accessibilityRole="header" style={styles.title}>{`${dietEmoji(week.diet_type)} ${week.diet_name}`}</Text>
        <Lines title="📌 Points clés" items={week.key_points} />
        <MealDays days={week.example_days} dayLabels={WEEKDAY_LABELS} slots={MEAL_SLOTS} />
        <WeeklyFoodsBlock foods={week.weekly_foods} />
      </Card>
      {rotation.tips?.length ? (
        <Card>
          <Lines title="💡 Conseils pour ce cycle" items={rotation.tips} />
        </Card>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 14 },
  title: { fontSize: 18, fontWeight: '700' },
  text: { fontSize: 14, lineHeight: 20 },
  italic: { fontStyle: 'italic' },
  centred: { textAlign: 'center' },
});
