/*
 * Shows the check-in form and the activities of one chosen day. The day bar sets the day for both.
 * The check-ins are loaded under a key without a day, so a change of day needs no new load; the
 * form is keyed by the day instead and starts afresh with each one.
 */
import { StyleSheet } from 'react-native';
import { nutritionApi } from '../../shared/nutritionApi';
import { dayText } from '@/core/format/dates';
import { useIsKept } from '@/core/hooks/useKept';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useShownDay } from '@/core/hooks/useShownDay';
import { FormPage } from '@/core/ui/FormPage';
import { Pending } from '@/core/ui/Pending';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { DayBar } from '../../shared/DayBar';
import { noted } from '../../shared/noteFailure';
import { ActivityLog } from './ActivityLog';
import { CheckInFields } from './CheckInFields';
import { ACTIVITY_DRAFT } from './useActivities';
import { checkInDraft } from './useCheckIn';

export function NutritionCheckInScreen() {
  const { t } = useTranslation();
  const isKept = useIsKept();
  // Answers whether a draft is still kept when a day has ended. The activity draft has one key for
  // all days, the check-in draft one made from the day.
  const { day, today, show } = useShownDay((ended) => isKept(ACTIVITY_DRAFT) || isKept(checkInDraft(ended)));
  const checkIns = useLoaded(['check-ins'], (access) => noted('CheckIn', nutritionApi.getCheckIns(access)));
  const isToday = day === today;

  return (
    <FormPage>
      <Text variant="h2">🏃 Activité du jour</Text>
      <DayBar day={day} onChange={show} label={isToday ? "Aujourd'hui" : dayText(day, 'weekday')} />
      <Caption>📋 CHECK-IN</Caption>
      {checkIns.data ? (
        <CheckInFields key={day} day={day} checkIns={checkIns} />
      ) : (
        <Pending {...checkIns} fallback={t('nutrition.errorGeneric')} />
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
