import { StyleSheet } from 'react-native';
import { dayText } from '@/core/format/dates';
import { useKept } from '@/core/hooks/useKept';
import { useShownDay } from '@/core/hooks/useShownDay';
import { FormPage } from '@/core/ui/FormPage';
import { Pending } from '@/core/ui/Pending';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { DayBar } from '../../shared/DayBar';
import { ActivityLog } from './ActivityLog';
import { CheckInFields } from './CheckInFields';
import { ACTIVITY_DRAFT } from './useActivities';
import { useCheckIn, type Drafts } from './useCheckIn';

export function NutritionCheckInScreen() {
  const { t } = useTranslation();
  const drafts = useKept<Drafts>('check-ins', {});
  const isAdding = useKept(ACTIVITY_DRAFT, '')[0] !== '';
  const { day, today, show } = useShownDay((ended) => isAdding || drafts[0][ended] !== undefined);
  const { isKnown, failure, reload, form, edit, isSaving, save } = useCheckIn(day, drafts);
  const isToday = day === today;

  return (
    <FormPage>
      <Text variant="h2">🏃 Activité du jour</Text>
      <DayBar day={day} onChange={show} label={isToday ? "Aujourd'hui" : dayText(day, 'weekday')} />
      <Caption>📋 CHECK-IN</Caption>
      {isKnown ? (
        <CheckInFields form={form} onEdit={edit} isSaving={isSaving} onSave={save} />
      ) : (
        <Pending failure={failure} reload={reload} fallback={t('nutrition.errorGeneric')} />
      )}
      <Caption>🏅 ACTIVITÉS SPORTIVES</Caption>
      <ActivityLog day={day} isToday={isToday} />
    </FormPage>
  );
}

function Caption({ children }: { children: string }) {
  return (
    <Text color="secondary" accessibilityRole="header" style={styles.caption}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({ caption: { fontSize: 13, fontWeight: '700', letterSpacing: 0.5 } });
