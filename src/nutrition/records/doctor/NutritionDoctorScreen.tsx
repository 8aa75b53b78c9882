import { StyleSheet } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Screen } from '@/core/ui/Screen';
import { FormScrollView } from '@/platform/layout/FormScrollView';
import { TopBar } from '@/nutrition/shared/TopBar';
import { DeclarationCard } from './DeclarationCard';
import { ReportCard } from './ReportCard';
import { useDeclaration } from './useDeclaration';
import { useDoctorReport } from './useDoctorReport';

export function NutritionDoctorScreen({ navigation }: ScreenProps<'NutritionDoctor'>) {
  const report = useDoctorReport();
  const declaration = useDeclaration(report.setEmail);
  return (
    <Screen>
      <TopBar title="🩺 Mon Médecin" onBack={() => navigation.goBack()} />
      <FormScrollView bottomOffset={80} contentContainerStyle={styles.page}>
        <DeclarationCard {...declaration} />
        <ReportCard {...report} />
      </FormScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { gap: spacing.md, padding: spacing.md, paddingBottom: 120 } });
