import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { attendanceApi } from '@/core/api/attendanceApi';
import type { AbsentDay } from '@/core/api/records/business/attendance';
import { dayText } from '@/core/format/dates';
import { localDay } from '@/core/format/days';
import { useEdits } from '@/core/hooks/useEdits';
import { useLoaded } from '@/core/hooks/useLoaded';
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
import { absenceWindow } from './attendanceTexts';

export function AttendanceAbsencesScreen() {
  const { t } = useTranslation();
  const days = useLoaded(
    ['absent days'],
    async (token) => (await attendanceApi.getAbsentDays(token, absenceWindow(localDay(new Date())))).absentDays ?? [],
  );
  if (!days.data) return <PendingPage {...days} fallback={t('attendance.notActivated')} />;
  return (
    <FormPage>
      {days.data.length === 0 ? <EmptyState icon="✅" text={t('attendance.absentDaysEmpty')} /> : null}
      {days.data.map((day) => (
        <DayCard key={day.date} day={day} />
      ))}
    </FormPage>
  );
}

function DayCard({ day: { date, note } }: { day: AbsentDay }) {
  const { t } = useTranslation();
  const [stored, setStored] = useState({ reason: note ?? '' });
  const { form, change, saved } = useEdits(`reason for ${date}`, stored);
  const { busy, send } = useSend(() => t('attendance.absentDaysSaveError'));

  function save(): void {
    if (form.reason === stored.reason) return;
    send(
      (token) => attendanceApi.saveAbsenceNote(token, date, form.reason),
      () => {
        setStored(form);
        saved(form, form);
        void showDialog({ title: '✓', message: t('attendance.absentDaysSaved') });
      },
    );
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
      <Button label={`${t('attendance.absentDaysNote')} — Enregistrer`} loading={busy} onPress={save} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  day: { fontWeight: '600' },
  reason: { minHeight: 60 },
});
