import { StyleSheet, View } from 'react-native';
import type { TaskAssignee, TeamTask } from './records';
import { useToday } from '@/core/hooks/useClock';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { AttachmentsList } from './AttachmentsList';
import { isOverdue, nextStep, priorityColor, type TaskStatus } from './tasks';

const MOST_ASSIGNEES = 3;
const INDIGO = '#6366f1';

interface TaskCardProps {
  task: TeamTask;
  isChanging?: boolean;
  /** Missing where the task can't be moved on, or not now. */
  onAdvance?: (status: TaskStatus) => void;
}

export function TaskCard({ task, isChanging = false, onAdvance }: TaskCardProps) {
  const { t, tAny } = useTranslation();
  const { colors } = useTheme();
  const overdue = isOverdue(task, useToday());
  const color = priorityColor(task.priority);
  const next = nextStep(task.status);
  return (
    <Card
      style={[
        styles.card,
        overdue && { borderColor: '#ef444466' },
        { borderStartWidth: 3, borderStartColor: color ?? colors.border },
        isChanging && styles.changing,
      ]}
    >
      <View style={styles.head}>
        <Text style={styles.title}>{task.title}</Text>
        <Text color="secondary" style={[styles.priority, color ? { color } : null]}>
          {tAny(`tasks.${task.priority}`, { defaultValue: task.priority })}
        </Text>
      </View>
      {task.project_name ? (
        <View style={styles.line}>
          <View style={[styles.dot, { backgroundColor: task.project_color || INDIGO }]} />
          <Text color="secondary" style={styles.small}>
            {task.project_name}
          </Text>
        </View>
      ) : null}
      <AssigneesChips assignees={task.assignees ?? []} />
      {task.due_date ? (
        <Text color="secondary" style={[styles.small, overdue && styles.overdue]}>
          📅 {task.due_date.slice(0, 10)}
          {overdue ? ` — ${t('tasks.overdue')}` : ''}
        </Text>
      ) : null}
      <AttachmentsList attachments={task.attachments ?? []} />
      {next && onAdvance ? (
        <Button key={next.status} label={t(next.label)} onPress={() => onAdvance(next.status)} style={styles.advance} />
      ) : null}
    </Card>
  );
}

function AssigneesChips({ assignees }: { assignees: TaskAssignee[] }) {
  const { colors } = useTheme();
  if (assignees.length === 0) return null;
  const others = assignees.length - MOST_ASSIGNEES;
  return (
    <View style={[styles.line, styles.wrap]}>
      {assignees.slice(0, MOST_ASSIGNEES).map(({ memberId, name, isLead }) => (
        <View key={memberId} style={[styles.chip, { backgroundColor: isLead ? `${INDIGO}20` : colors.background }]}>
          <Text style={[styles.small, isLead && styles.lead]}>
            {isLead ? '★ ' : ''}
            {name}
          </Text>
        </View>
      ))}
      {others > 0 && (
        <Text color="secondary" style={styles.small}>
          +{others}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.sm, padding: 12 },
  changing: { opacity: 0.5 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: spacing.sm },
  title: { flex: 1, fontWeight: '600' },
  priority: { fontSize: 12, fontWeight: '700' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  wrap: { flexWrap: 'wrap' },
  dot: { width: 8, height: 8, borderRadius: radius.pill },
  small: { fontSize: 13 },
  chip: { maxWidth: '100%', paddingHorizontal: spacing.sm, paddingVertical: 2, borderRadius: radius.pill },
  lead: { fontWeight: '700', color: INDIGO },
  overdue: { fontWeight: '700', color: '#ef4444' },
  advance: { minHeight: 44 },
});
