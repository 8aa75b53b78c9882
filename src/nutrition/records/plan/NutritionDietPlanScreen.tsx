import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { Notice } from '../frame/Notice';
import { DetailCard, PlanCard, RotationBlock } from './shown/PlanCards';
import { SourceStrip } from './SourceStrip';
import { useDietPlan } from './useDietPlan';
import { DietPlanWizard } from './wizard/DietPlanWizard';

export function NutritionDietPlanScreen({ navigation }: ScreenProps<'NutritionDietPlan'>) {
  const { probe, shown, warning, startAnew, wizard } = useDietPlan();
  const { plan, detail } = shown ?? {};
  return (
    // Each step begins at its top, and so does the plan: a warning stands before it.
    <FormPage key={shown ? 'plan' : wizard.step}>
      <Text variant="h3">🍽️ Plan de régime</Text>
      {probe ? <SourceStrip probe={probe} /> : null}
      {shown ? <Button variant="outline" label="🔄 Modifier mon plan" onPress={startAnew} /> : <DietPlanWizard {...wizard} />}
      {warning ? <Notice tone="orange" text={`⚠️ ${warning}`} /> : null}
      {plan ? <PlanCard plan={plan} onOpenJournal={() => navigation.navigate('NutritionMealLog')} /> : null}
      {detail && !detail.rotation ? <DetailCard detail={detail} /> : null}
      {detail?.rotation ? <RotationBlock rotation={detail} /> : null}
    </FormPage>
  );
}
