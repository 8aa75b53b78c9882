/*
 * Describes the task data as record values and derives each type from the value of the same name,
 * so that a shape and its type change together. A task carries its assignees and attachments
 * within it.
 */
import { flag, id, list, maybe, number, type Of, optional, otherId, record, text } from '@/core/api/shapes';

export type TaskAssignee = Of<typeof TaskAssignee>;
export const TaskAssignee = record({
  memberId: otherId,
  name: text,
  isLead: flag,
});

export type TaskAttachment = Of<typeof TaskAttachment>;
export const TaskAttachment = record({
  id,
  /** A path on the service's origin. */
  url: text,
  mimetype: text,
  original_name: text,
  size_bytes: number,
});

export type TeamTask = Of<typeof TeamTask>;
/**
 * The status is plain text, not a TaskStatus, so code that reads it must cope with a state outside
 * the four.
 */
export const TeamTask = record({
  id,
  title: text,
  /** "todo", "in_progress", "review" or "done". */
  status: text,
  priority: text,
  due_date: maybe(text),
  project_id: maybe(otherId),
  project_name: maybe(text),
  project_color: maybe(text),
  assignees: optional(list(TaskAssignee)),
  attachments: optional(list(TaskAttachment)),
});

export type TaskProject = Of<typeof TaskProject>;
export const TaskProject = record({
  id,
  name: text,
  color: text,
});
