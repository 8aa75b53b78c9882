import type { TeamTask } from './records/business/tasks';
import { json, request } from './request';

/** A team member's own tasks. */
export const tasksMobileApi = {
  getMyTasks: (token: string) => request<{ tasks?: TeamTask[] }>('/tasks/mine', {}, token),
  updateStatus: (token: string, taskId: number, status: string) =>
    request(`/tasks/mine/${taskId}/status`, json('PATCH', { status }), token),
};
