import { json, request, type RequestOptions } from '../request';

export const tasks = {
  /** `suffix` is ready to be sent: a path below the task board with its query. */
  tasksRequest: <Answer = unknown>(
    token: string,
    method: NonNullable<RequestOptions['method']>,
    suffix: string,
    body: object = {},
  ) => request<Answer>(`/admin/mini-apps/tasks${suffix}`, method === 'GET' ? {} : json(method, body), token),
};
