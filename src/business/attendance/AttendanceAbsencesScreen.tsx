import { StyleSheet } from 'react-native';
import { attendanceApi } from './attendanceApi';
import type { AbsentDay } from './records';
import { dayText } from '@/core/format/dates';
import { localDay } from '@/core/format/days';
import { useEdits } from '@/core/hooks/useEdits';
import { type Loaded, useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { showDialog } from '@/core/ui/over/dialog';
import { EmptyState } from '@/core/ui/EmptyState';
import { FormPage } from '@/core/ui/FormPage';
import { PendingPage } from '@/core/ui/Pending';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { absenceWindow, loadFailureText } from './attendanceTexts';

export function AttendanceAbsencesScreen() {
  const { t } = useTranslation();
  const days = useLoaded(
    ['absent days'],
    async (token) => (await attendanceApi.getAbsentDays(token, absenceWindow(localDay(new Date())))).absentDays ?? [],
  );
  if (!days.data) return <PendingPage {...days} fallback={t(loadFailureText(days.failure))} />;
  return (
    <FormPage>
      {days.data.length === 0 ? <EmptyState icon="✅" text={t('attendance.absentDaysEmpty')} /> : null}
      {days.data.map((day) => (
        <DayCard key={day.date} date={day.date} days={days} />
      ))}
    </FormPage>
  );
}

function DayCard({ date, days }: { date: string; days: Loaded<AbsentDay[]> }) {
  const { t } = useTranslation();
  const { form, isChanged, change, save } = useEdits(`reason for ${date}`, {
    loaded: days,
    formOf: (stored) => ({ reason: stored?.find((day) => day.date === date)?.note ?? '' }),
    write: async (token, { reason }) => {
      await attendanceApi.saveAbsenceNote(token, date, reason);
      return (held) => held.map((day) => (day.date === date ? { ...day, note: reason } : day));
    },
  });
  const { busy, send } = useSend(() => t('attendance.absentDaysSaveError'));

  function handleSave(): void {
    if (isChanged) send(save, () => void showDialog({ title: '✓', message: t('attendance.absentDaysSaved') }));
  }

  return (
    <Card style={styles.card}>
      <Text style={styles.day}>⚠️ {dayText(date, 'weekdayAndMonth')}</Text>
      <TextField
        multiline
        value={form.reason}
        onChangeText={(reason) => change({ reason })}
        placeholder={t('attendance.absentDaysNotePlaceholder')}
        style={styles.reason}
      />
      <Button label={`${t('attendance.absentDaysNote')} — Enregistrer`} loading={busy} onPress={handleSave} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  day: { fontWeight: '600' },
  reason: { minHeight: 60 },
});
