import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { attendanceApi } from './attendanceApi';
import type { LeaveRequest } from './records';
import { withPlainDigits } from '@/core/format/numbers';
import { useKept, useKeptBeside } from '@/core/hooks/useKept';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { showDialog } from '@/core/ui/over/dialog';
import { FormPage } from '@/core/ui/FormPage';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { Pending } from '@/core/ui/Pending';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { LEAVE_TYPES, leaveLabel, leaveStatus, type LeaveType } from './attendanceTexts';

const DRAFT = 'leave request';
const EMPTY = { from: '', to: '', note: '' };
const FIRST_TYPE: LeaveType = 'vacation';

export function AttendanceLeavesScreen() {
  const { t } = useTranslation();
  const leaves = useLoaded(['leaves'], async (token) => (await attendanceApi.getLeaves(token)).leaves ?? []);
  return (
    <FormPage>
      <LeaveForm onSent={leaves.reload} />
      {leaves.data ? null : <Pending {...leaves} />}
      {leaves.data?.length === 0 && <Text color="secondary">Aucune demande d'absence.</Text>}
      {leaves.data && leaves.data.length > 0 && (
        <Text variant="h4">{t('attendance.myLeaves')}</Text>
      )}
      {leaves.data?.map((leave) => (
        <LeaveCard key={leave.id} leave={leave} />
      ))}
    </FormPage>
  );
}

function LeaveForm({ onSent }: { onSent: () => Promise<void> }) {
  const { t } = useTranslation();
  const [form, setForm] = useKept(DRAFT, EMPTY);
  const isTyped = form !== EMPTY;
  const [isOpen, setIsOpen] = useState(isTyped);
  // It stays for the next request when this one is called off.
  const [type, setType] = useKeptBeside('type of leave', FIRST_TYPE, isTyped);
  const { busy, send } = useSend("Impossible d'envoyer la demande");

  function close(): void {
    setIsOpen(false);
    // What was typed since belongs to the next request.
    setForm((now) => (now === form ? EMPTY : now));
  }
  const complain = (message: string) => void showDialog({ title: 'Erreur', message });

  function submit(): void {
    const [from, to] = [form.from.trim(), form.to.trim()];
    if (!from || !to) return complain('Les dates sont obligatoires.');
    if (from > to) return complain('La date de début doit être avant la date de fin.');
    const leave = { leave_type: type, from_date: from, to_date: to, note: form.note || undefined };
    send(
      (token) => attendanceApi.submitLeave(token, leave),
      () => {
        close();
        setType(FIRST_TYPE);
        void onSent();
      },
      {
        attempt: {
          place: DRAFT,
          of: [leave],
          async find(token) {
            const { leaves = [] } = await attendanceApi.getLeaves(token);
            return leaves.filter((one) => one.leave_type === type && one.from_date === from && one.to_date === to);
          },
        },
      },
    );
  }

  if (!isOpen) return <Button label={`+ ${t('attendance.leaveRequest')}`} onPress={() => setIsOpen(true)} />;
  const date = (name: 'from' | 'to') => ({
    value: form[name],
    onChangeText: (text: string) => setForm((now) => ({ ...now, [name]: withPlainDigits(text) })),
    placeholder: 'AAAA-MM-JJ',
    autoCorrect: false,
  });
  return (
    <Card style={styles.form}>
      <Text variant="h4">{t('attendance.leaveRequest')}</Text>
      <Text variant="caption" color="secondary">
        {t('attendance.leaveType')}
      </Text>
      <ChoiceChips
        label={t('attendance.leaveType')}
        choices={Object.entries(LEAVE_TYPES).map(([key, label]) => ({ key: key as LeaveType, label: t(label) }))}
        chosen={type}
        onChoose={setType}
      />
      <View style={styles.dates}>
        <View style={styles.date}>
          <LabelledField label={t('attendance.fromDate')} {...date('from')} />
        </View>
        <View style={styles.date}>
          <LabelledField label={t('attendance.toDate')} {...date('to')} />
        </View>
      </View>
      <TextField
        multiline
        numberOfLines={2}
        value={form.note}
        onChangeText={(note) => setForm((now) => ({ ...now, note }))}
        placeholder={t('attendance.note')}
      />
      <Button label={t('attendance.submitLeave')} loading={busy} onPress={submit} />
      <Button variant="ghost" label="Annuler" disabled={busy} onPress={close} />
    </Card>
  );
}

function LeaveCard({ leave }: { leave: LeaveRequest }) {
  const { t } = useTranslation();
  const { color, label } = leaveStatus(leave.status);
  return (
    <Card style={styles.leave}>
      <View style={styles.head}>
        <Text style={styles.type}>{t(leaveLabel(leave.leave_type))}</Text>
        <Text color="secondary" style={color ? { color } : undefined}>
          {label}
        </Text>
      </View>
      <Text color="secondary">
        {leave.from_date} → {leave.to_date}
      </Text>
      {leave.note ? <Text style={styles.note}>{leave.note}</Text> : null}
      {leave.review_note ? <Text style={color ? { color } : undefined}>RH : {leave.review_note}</Text> : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  form: { gap: 12 },
  dates: { flexDirection: 'row', gap: spacing.sm },
  date: { flex: 1, minWidth: 0 },
  leave: { gap: spacing.xs },
  head: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: spacing.sm },
  type: { fontWeight: '600' },
  note: { fontStyle: 'italic' },
});
