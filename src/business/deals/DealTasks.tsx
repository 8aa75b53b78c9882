import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { CrmTask } from './records';
import { isSameText } from '@/core/attempts';
import { dayText } from '@/core/format/dates';
import { useKept, useKeptBeside } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';

const TYPES = [
  { key: 'todo', icon: '✅', label: 'crmDeal.taskTodo' },
  { key: 'call', icon: '📞', label: 'crmDeal.taskCall' },
  { key: 'email', icon: '📧', label: 'crmDeal.taskEmail' },
  { key: 'meeting', icon: '🤝', label: 'crmDeal.taskMeeting' },
] as const;

const iconOf = (type: string) => TYPES.find(({ key }) => key === type)?.icon ?? '•';

interface DealTasksProps {
  dealId: number;
  tasks: readonly CrmTask[];
  onComplete: (taskId: number) => void;
  onCreated: () => Promise<void>;
}

export function DealTasks({ dealId, tasks, onComplete, onCreated }: DealTasksProps) {
  const { t, language } = useTranslation();
  const [isAdding, setIsAdding] = useState(false);
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          ✅ {t('crmDeal.tasksHeader')}
          {tasks.length > 0 ? ` (${tasks.length})` : ''}
        </Text>
        <TextLink key={String(isAdding)} expanded={isAdding} onPress={() => setIsAdding(!isAdding)}>
          {isAdding ? t('common.cancel') : `+ ${t('crmDeal.addTask')}`}
        </TextLink>
      </View>
      <NewTask
        dealId={dealId}
        isOpen={isAdding}
        onCreated={() => {
          setIsAdding(false);
          void onCreated();
        }}
      />
      {tasks.length === 0 && !isAdding ? <Text color="secondary">{t('crmDeal.noTasks')}</Text> : null}
      {tasks.map(({ id, type, title, due_at }) => (
        <View key={id} style={styles.task}>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`${t('crmDeal.markDone')} ${title}`}
            onPress={() => onComplete(id)}
            style={styles.box}
          >
            <Text>⬜</Text>
          </Pressable>
          <View style={styles.texts}>
            <Text>
              {iconOf(type)} {title}
            </Text>
            {due_at ? (
              <Text variant="caption" color="secondary">
                {dayText(due_at, 'plain', language)}
              </Text>
            ) : null}
          </View>
        </View>
      ))}
    </Card>
  );
}

interface NewTaskProps extends Pick<DealTasksProps, 'dealId'> {
  isOpen: boolean;
  onCreated: () => void;
}

/** It remembers the kind of the last task while the deal is open: the next one is often of the same. */
function NewTask({ dealId, isOpen, onCreated }: NewTaskProps) {
  const { t } = useTranslation();
  const { busy, send } = useSend(() => t('crmDeal.taskCreateError'), { as: 'business' });
  const place = `task for deal ${dealId}`;
  const [title, setTitle] = useKept(place, '');
  const [type, setType] = useKeptBeside<string>(`kind of task for deal ${dealId}`, 'todo', title !== '');

  const create = () =>
    send(
      (token) => businessApi.createCrmTask(token, { title: title.trim(), type, dealId }),
      () => {
        setTitle((now) => (now === title ? '' : now));
        onCreated();
      },
      {
        attempt: {
          place,
          of: [title, type],
          async find(token) {
            const { tasks = [] } = await businessApi.getCrmTasks(token, { dealId });
            return tasks.filter((task) => isSameText(task.title, title));
          },
        },
      },
    );

  if (!isOpen) return null;
  return (
    <View style={styles.form}>
      <TextField autoFocus value={title} onChangeText={setTitle} placeholder={t('crmDeal.taskTitlePlaceholder')} />
      <ChoiceChips
        label={t('crmDeal.tasksHeader')}
        choices={TYPES.map(({ key, icon, label }) => ({ key, icon, label: t(label) }))}
        chosen={type}
        onChoose={setType}
      />
      <Button label={t('crmDeal.createTask')} loading={busy} disabled={!title.trim()} onPress={create} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.sm },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  title: { flex: 1, fontWeight: '700' },
  form: { gap: 12 },
  task: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  box: { width: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1, minWidth: 0 },
});
