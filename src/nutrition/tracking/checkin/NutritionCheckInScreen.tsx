import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { dayText } from '@/core/format/dates';
import { localDay } from '@/core/format/days';
import { FormPage } from '@/core/ui/FormPage';
import { Pending } from '@/core/ui/Pending';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { DayBar } from '../../shared/DayBar';
import { ActivityLog } from './ActivityLog';
import { CheckInFields } from './CheckInFields';
import { useCheckIn } from './useCheckIn';

export function NutritionCheckInScreen() {
  const { t } = useTranslation();
  const [day, setDay] = useState(() => localDay());
  const { isKnown, failure, reload, form, edit, isSaving, save } = useCheckIn(day);
  const isToday = day === localDay();

  return (
    <FormPage>
      <Text variant="h2">🏃 Activité du jour</Text>
      <DayBar day={day} onChange={setDay} label={isToday ? "Aujourd'hui" : dayText(day, 'weekday')} />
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
