/*
 * Holds the rules for tasks as pure functions that leave their input untouched: which state
 * follows which, when a task is late, and how a board is filtered and grouped. The order of states
 * at the top gives the TaskStatus type, the labels and the order of the board's groups. File size
 * and icon are worked out here too, from the attachment's own fields.
 */
import type { TeamTask } from './records';
import type { TextKey } from '@/i18n';

/**
 * Both the union type and the order of the groups come from this list. A state added here must
 * also get a label below, or the Record no longer compiles.
 */
export const TASK_STATUS_ORDER = ['todo', 'in_progress', 'review', 'done'] as const;
export type TaskStatus = (typeof TASK_STATUS_ORDER)[number];

export const TASK_STATUS_LABELS: Record<TaskStatus, TextKey> = {
  todo: 'tasks.todo',
  in_progress: 'tasks.inProgress',
  review: 'tasks.review',
  done: 'tasks.done',
};

/**
 * Keyed by any string because a task's status is unchecked text. 'done' has no entry, which is
 * what ends the chain.
 */
const NEXT_TASK_STATUS: Record<string, { status: TaskStatus; label: TextKey }> = {
  todo: { status: 'in_progress', label: 'tasks.markInProgress' },
  in_progress: { status: 'review', label: 'tasks.markReview' },
  review: { status: 'done', label: 'tasks.markDone' },
};

/** One step on, and what the button for it says; none for a finished task. */
export const nextStep = (status: string) => (Object.hasOwn(NEXT_TASK_STATUS, status) ? NEXT_TASK_STATUS[status] : undefined);

const TASK_PRIORITY_COLORS: Record<string, string> = {
  urgent: '#ef4444',
  high: '#f97316',
  medium: '#eab308',
  low: '#22c55e',
};

/**
 * The own-key test keeps a word such as "constructor" from finding an inherited member of the
 * object; an unknown priority gives undefined.
 */
export const priorityColor = (priority: string): string | undefined =>
  Object.hasOwn(TASK_PRIORITY_COLORS, priority) ? TASK_PRIORITY_COLORS[priority] : undefined;

/** `due_date` is a day, whatever time the service writes behind it. */
export const isOverdue = ({ status, due_date }: TeamTask, today: string): boolean =>
  status !== 'done' && Boolean(due_date) && due_date!.slice(0, 10) < today;

/** The task takes its new state, and what is finished leaves the member's list. */
export const afterStep = (tasks: TeamTask[], taskId: number, status: TaskStatus): TeamTask[] =>
  tasks.map((task) => (task.id === taskId ? { ...task, status } : task)).filter((task) => task.status !== 'done');

interface Board {
  groups: { status: TaskStatus; tasks: TeamTask[] }[];
  /** Of what both filters leave. */
  counts: Record<TaskStatus, number>;
  /**
   * Judged by the tasks that pass the filters, not by the groups made from them.
   */
  isEmpty: boolean;
}

/**
 * A task must pass both filters, and null lifts one of them. The counts are taken before empty
 * groups are dropped, so each of the four states has a number, zero included, while groups holds
 * just the states with tasks.
 */
export function boardOf(tasks: TeamTask[], projectId: number | null, status: TaskStatus | null): Board {
  const shown = tasks.filter(
    (task) => (projectId === null || task.project_id === projectId) && (status === null || task.status === status),
  );
  const groups = TASK_STATUS_ORDER.map((one) => ({ status: one, tasks: shown.filter((task) => task.status === one) }));
  return {
    groups: groups.filter((group) => group.tasks.length > 0),
    counts: Object.fromEntries(groups.map((group) => [group.status, group.tasks.length])) as Board['counts'],
    isEmpty: shown.length === 0,
  };
}

/**
 * Missing, zero and negative sizes give an empty text. From 1,048,576 bytes on the unit is Mo with
 * one decimal: 1,572,864 / 1,048,576 gives "1.5 Mo".
 */
export function fileSize(bytes: number | null | undefined): string {
  if (!bytes || bytes <= 0) return '';
  if (bytes < 1_048_576) return `${Math.round(bytes / 1024)} Ko`;
  return `${(bytes / 1_048_576).toFixed(1)} Mo`;
}

/**
 * Tests for parts of the type because office formats have long names: "application/vnd.ms-excel"
 * matches by "excel". Whatever matches nothing gets the paperclip.
 */
export function fileIcon(type: string): string {
  if (type === 'application/pdf') return '📄';
  if (type.includes('word')) return '📝';
  return /excel|spreadsheet/.test(type) ? '📊' : '📎';
}
