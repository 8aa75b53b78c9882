import { useState, type ReactNode } from 'react';
import { tasksMobileApi } from './tasksMobileApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { ListPage } from '@/core/ui/ListPage';
import { useTranslation } from '@/i18n';
import { TaskCard } from './TaskCard';
import { afterStep, type TaskStatus } from './tasks';

/** What somebody has to do, to be moved on a step at a time. */
export function MyTasksView({ tabs }: { tabs: ReactNode }) {
  const { t } = useTranslation();
  const tasks = useLoaded(['my tasks'], async (token) => (await tasksMobileApi.getMyTasks(token)).tasks ?? []);
  const { busy, send } = useSend(() => {});
  const [changing, setChanging] = useState<number | null>(null);

  function advance(taskId: number, status: TaskStatus): void {
    setChanging(taskId);
    send(
      (token) => tasksMobileApi.updateStatus(token, taskId, status),
      () => tasks.change((now) => afterStep(now, taskId, status)),
    );
  }

  return (
    <ListPage
      loaded={tasks}
      rows={tasks.data}
      keyOf={({ id }) => id}
      failureText="Erreur"
      extraData={busy}
      renderRow={(task) => (
        <TaskCard
          task={task}
          isChanging={busy && changing === task.id}
          onAdvance={busy ? undefined : (status) => advance(task.id, status)}
        />
      )}
      empty={{ icon: '✅', text: t('tasks.noTasks') }}
      above={tabs}
    />
  );
}
