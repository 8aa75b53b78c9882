import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { useTheme } from '@/core/theme/useTheme';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { DocumentsStep, IdentityStep, QualificationStep, TermsStep } from './ApplicationSteps';
import { useApplication, type Step } from './useApplication';

const contents = { 1: IdentityStep, 2: QualificationStep, 3: TermsStep, 4: DocumentsStep };

export function NutritionCoachApplicationScreen({ navigation }: ScreenProps<'NutritionCoachApplication'>) {
  const application = useApplication(() => navigation.isFocused() && navigation.replace('NutritionCoachApplicationStatus'));
  const { step } = application;
  const Content = contents[step];
  return (
    // Each step begins at its top.
    <FormPage key={step}>
      <Steps step={step} />
      <Content {...application} />
    </FormPage>
  );
}

const labels = [
  'nutrition.coachAppStepIdentity',
  'nutrition.coachAppStepQualification',
  'nutrition.coachAppStepCgv',
  'nutrition.coachAppStepDocs',
] as const;

function Steps({ step }: { step: Step }) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  return (
    <View role="progressbar" aria-valuenow={step} aria-valuemin={1} aria-valuemax={4} style={styles.steps}>
      {labels.map((label, index) => {
        const isReached = index < step;
        return (
          <View key={label} style={styles.step}>
            <View style={[styles.dot, { backgroundColor: isReached ? colors.primary : colors.border }]}>
              <Text style={[styles.number, { color: isReached ? colors.primaryText : colors.textSecondary }]}>{index + 1}</Text>
            </View>
            <Text numberOfLines={1} color={isReached ? 'link' : 'secondary'} style={styles.label}>
              {t(label)}
            </Text>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  steps: { flexDirection: 'row' },
  step: { flex: 1, minWidth: 0, alignItems: 'center', gap: 4 },
  dot: { width: 28, height: 28, alignItems: 'center', justifyContent: 'center', borderRadius: 14 },
  number: { fontSize: 13, fontWeight: '700' },
  label: { maxWidth: '100%', fontSize: 11 },
});
