import { useState, type ReactNode } from 'react';
import { businessApi } from '../shared/businessApi';
import { TaskProject, TeamTask } from './records';
import { list, optional, record } from '@/core/api/shapes';
import { useLoaded } from '@/core/hooks/useLoaded';
import { ListPage } from '@/core/ui/ListPage';
import { useTranslation } from '@/i18n';
import { GroupTitle } from '../shared/GroupTitle';
import { FilterChips } from '../shared/FilterChips';
import { TaskCard } from './TaskCard';
import { boardOf, TASK_STATUS_LABELS, TASK_STATUS_ORDER, type TaskStatus } from './tasks';

async function loadBoard(adminToken: string) {
  const [{ projects = [] }, { tasks = [] }] = await Promise.all([
    businessApi.tasksRequest(adminToken, 'GET', '/projects', {}, record({ projects: optional(list(TaskProject)) })),
    businessApi.tasksRequest(adminToken, 'GET', '/tasks?limit=200', {}, record({ tasks: optional(list(TeamTask)) })),
  ]);
  return { projects, tasks };
}

/** All tasks of the company by project and state, to look at. */
export function AllTasksView({ tabs }: { tabs: ReactNode }) {
  const { t } = useTranslation();
  const loaded = useLoaded(['task board'], loadBoard, { as: 'business' });
  const [projectId, setProjectId] = useState<number | null>(null);
  const [status, setStatus] = useState<TaskStatus | null>(null);

  // Each answer opens the first project when none is chosen.
  const [seen, setSeen] = useState(loaded.data);
  if (loaded.data !== seen) {
    setSeen(loaded.data);
    const first = loaded.data?.projects[0];
    if (first && projectId === null) setProjectId(first.id);
  }

  const { projects = [], tasks = [] } = loaded.data ?? {};
  const board = boardOf(tasks, projectId, status);
  const rows = board.groups.flatMap((group) => [
    { key: group.status, heading: `${t(TASK_STATUS_LABELS[group.status])} · ${group.tasks.length}`, task: null },
    ...group.tasks.map((task) => ({ key: String(task.id), heading: '', task })),
  ]);
  return (
    <ListPage
      loaded={loaded}
      rows={loaded.data && rows}
      keyOf={({ key }) => key}
      failureText="Erreur"
      renderRow={({ heading, task }) =>
        task ? (
          <TaskCard task={task} />
        ) : (
          <GroupTitle>{heading}</GroupTitle>
        )
      }
      empty={{ icon: '✅', text: t('tasks.noTasks') }}
      above={
        <>
          {tabs}
          {projects.length > 0 && (
            <FilterChips
              choices={projects.map(({ id, name, color }) => ({ key: id, label: name, color: color || undefined }))}
              chosen={projectId}
              onChoose={(id) => setProjectId(id === projectId ? null : id)}
            />
          )}
          <FilterChips
            choices={TASK_STATUS_ORDER.map((key) => ({
              key,
              label: `${t(TASK_STATUS_LABELS[key])} (${board.counts[key]})`,
            }))}
            chosen={status}
            onChoose={(key) => setStatus(key === status ? null : key)}
          />
        </>
      }
    />
  );
}
