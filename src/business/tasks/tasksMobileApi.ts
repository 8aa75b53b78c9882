/*
 * Reads a member's tasks and reports a new status for one of them, both under '/tasks/mine'. The
 * list may be missing from the answer, so callers need a fallback.
 */
import { json, request } from '@/core/api/request';
import { list, optional, record } from '@/core/api/shapes';
import { TeamTask } from './records';

/** A team member's own tasks. */
export const tasksMobileApi = {
  getMyTasks: (token: string) => request('/tasks/mine', {}, token, record({ tasks: optional(list(TeamTask)) })),
  updateStatus: (token: string, taskId: number, status: string) =>
    request(`/tasks/mine/${taskId}/status`, json('PATCH', { status }), token),
};
