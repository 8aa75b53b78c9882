import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { attendanceApi } from './attendanceApi';
import { errorMessage } from '@/core/api/errorTexts';
import type { AttendanceRecord } from './records';
import { dayText } from '@/core/format/dates';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { useUnseen } from '@/core/hooks/useUnseen';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { FormPage } from '@/core/ui/FormPage';
import { ListRow } from '@/core/ui/ListRow';
import { PendingPage } from '@/core/ui/Pending';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { Forward } from '@/core/ui/Forward';
import { useTranslation } from '@/i18n';
import { clockText, formatWorkedTime, loadFailureText } from './attendanceTexts';

export function AttendanceScreen({ navigation }: ScreenProps<'Attendance'>) {
  const { t } = useTranslation();
  const status = useLoaded(['attendance'], attendanceApi.getStatus);
  if (!status.data) return <PendingPage {...status} fallback={t(loadFailureText(status.failure))} />;
  const { member, current, week = [] } = status.data;

  return (
    <FormPage>
      {member ? (
        <View>
          <Text variant="h3">{member.name}</Text>
          {member.department ? <Text color="secondary">{member.department}</Text> : null}
        </View>
      ) : null}
      <Clock
        current={current ?? null}
        onUnknown={status.reload}
        onClockIn={(record) =>
          status.change((now) => {
            // Who came back to the app meanwhile has read it already.
            const others = (now.week ?? []).filter(({ id }) => id !== record.id);
            return { ...now, current: record, week: [record, ...others] };
          })
        }
        onClockOut={(record) =>
          status.change((now) => ({
            ...now,
            current: null,
            week: now.week?.map((one) => (one.id === record.id ? record : one)),
          }))
        }
      />
      <ListRow
        icon="🌴"
        title={t('attendance.myLeaves')}
        end={<Forward />}
        onPress={() => navigation.navigate('AttendanceLeaves')}
      />
      <ListRow
        icon="📋"
        title={t('attendance.myAbsentDays')}
        end={<Forward />}
        onPress={() => navigation.navigate('AttendanceAbsences')}
      />
      {week.length > 0 ? (
        <>
          <Text accessibilityRole="header" style={styles.heading}>
            {t('attendance.myWeek')}
          </Text>
          {week.map((record) => (
            <WorkRow key={record.id} record={record} />
          ))}
        </>
      ) : (
        <Text color="secondary">Aucun pointage cette semaine.</Text>
      )}
    </FormPage>
  );
}

interface ClockProps {
  current: AttendanceRecord | null;
  onClockIn: (record: AttendanceRecord) => void;
  onClockOut: (record: AttendanceRecord) => void;
  /** Where the service doesn't say what it has clocked: also after a failure, whose answer can be lost. */
  onUnknown: () => Promise<void>;
}

function Clock({ current, onClockIn, onClockOut, onUnknown }: ClockProps) {
  const { t } = useTranslation();
  const [note, setNote] = useState('');
  const { isUnseen, untilSeen } = useUnseen();
  const { busy, send } = useSend((failure) => {
    void onUnknown();
    return errorMessage(failure, 'Impossible de pointer');
  });

  /** The record as it stands once this has been clocked. */
  async function clocked(token: string): Promise<AttendanceRecord[]> {
    const { current: open, week = [] } = await attendanceApi.getStatus(token);
    if (!current) return open ? [open] : [];
    return week.filter(({ id, clock_out }) => id === current.id && clock_out);
  }

  const clock = () =>
    send(
      async (token) => (await attendanceApi[current ? 'clockOut' : 'clockIn'](token, note || undefined)).record,
      (record) => {
        if (record) (current ? onClockOut : onClockIn)(record);
        else void onUnknown();
        setNote((now) => (now === note ? '' : now));
        return untilSeen();
      },
      { attempt: { place: 'clock', find: clocked } },
    );

  return (
    <Card style={styles.clock}>
      <Text style={styles.state}>
        {current ? '🟢' : '⚪'} {t(current ? 'attendance.clockedIn' : 'attendance.clockedOut')}
      </Text>
      {current?.clock_in ? (
        <Text color="secondary">
          {t('attendance.clockIn')} {clockText(current.clock_in)}
        </Text>
      ) : null}
      <TextField value={note} onChangeText={setNote} placeholder={t('attendance.note')} />
      <Button
        key={current ? 'out' : 'in'}
        label={t(current ? 'attendance.clockOut' : 'attendance.clockIn')}
        loading={busy && !isUnseen}
        disabled={busy}
        onPress={clock}
        style={current && styles.leave}
      />
    </Card>
  );
}

function WorkRow({ record }: { record: AttendanceRecord }) {
  const { clock_in, clock_out } = record;
  return (
    <Card style={styles.work}>
      <View style={styles.texts}>
        <Text>{clock_in ? dayText(clock_in, 'shortWeekday') : '—'}</Text>
        <Text variant="caption" color="secondary">
          {clock_in ? clockText(clock_in) : '—'} → {clock_out ? clockText(clock_out) : '…'}
        </Text>
      </View>
      <Text style={styles.state}>{formatWorkedTime(record)}</Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  clock: { gap: 12 },
  state: { fontWeight: '700' },
  leave: { backgroundColor: '#EF4444' },
  heading: { marginTop: spacing.sm, fontWeight: '700' },
  work: { flexDirection: 'row', alignItems: 'center', padding: 12 },
  texts: { flex: 1 },
});
