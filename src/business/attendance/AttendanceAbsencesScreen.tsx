import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { attendanceApi } from '@/core/api/attendanceApi';
import type { AbsentDay } from '@/core/api/records/business/attendance';
import { dayText } from '@/core/format/dates';
import { useKept } from '@/core/hooks/useKept';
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
    async (token) => (await attendanceApi.getAbsentDays(token, absenceWindow())).absentDays ?? [],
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
  const [saved, setSaved] = useState(note ?? '');
  const [changed, setChanged] = useKept<string | null>(`reason for ${date}`, null);
  const typed = changed ?? saved;
  const { busy, send } = useSend(() => t('attendance.absentDaysSaveError'));

  function save(): void {
    if (typed === saved) return;
    send(
      (token) => attendanceApi.saveAbsenceNote(token, date, typed),
      () => {
        setSaved(typed);
        setChanged((now) => (now === typed ? null : now));
        void showDialog({ title: '✓', message: t('attendance.absentDaysSaved') });
      },
    );
  }

  return (
    <Card style={styles.card}>
      <Text style={styles.day}>⚠️ {dayText(date, 'weekdayAndMonth')}</Text>
      <TextField
        multiline
        value={typed}
        onChangeText={setChanged}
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
