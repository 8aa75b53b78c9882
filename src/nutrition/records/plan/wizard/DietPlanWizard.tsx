import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import type { Wizard } from '../useDietPlan';
import { isImpossible, paceOf } from '../wizardRules';
import { DietStep } from './DietStep';
import { DurationStep } from './DurationStep';
import { GoalStep } from './GoalStep';
import { LaunchStep } from './LaunchStep';
import { StepIndicator } from './StepIndicator';

const steps = [GoalStep, DurationStep, DietStep, LaunchStep];
const DURATION = 1;

/** Four steps from the user's goal to a plan. */
export function DietPlanWizard(wizard: Wizard) {
  const { step, goTo, choices, isGenerating } = wizard;
  const Step = steps[step]!;
  const isTooShort = step === DURATION && isImpossible(paceOf(choices));
  return (
    <View style={styles.wizard}>
      <StepIndicator step={step} onBackTo={goTo} />
      <Step {...wizard} />
      {isGenerating ? null : (
        <View style={styles.ways}>
          {step > 0 ? <Button variant="outline" label="← Retour" onPress={() => goTo(step - 1)} style={styles.way} /> : null}
          {step < steps.length - 1 ? (
            <Button
              label={isTooShort ? '⚠️ Durée trop courte' : 'Suivant →'}
              disabled={isTooShort}
              onPress={() => goTo(step + 1)}
              style={[styles.way, styles.next]}
            />
          ) : null}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  wizard: { gap: spacing.md },
  ways: { flexDirection: 'row', gap: 12 },
  way: { flexGrow: 1, flexBasis: 0 },
  next: { flexGrow: 1.4 },
});
