import { json, request, type RequestOptions } from '@/core/api/request';
import type { RecordOf } from '@/core/api/shapes';

export const tasks = {
  /** `suffix` is ready to be sent: a path below the task board with its query. */
  tasksRequest: <Answer = unknown>(
    token: string,
    method: NonNullable<RequestOptions['method']>,
    suffix: string,
    body: object = {},
    answer?: RecordOf<Answer>,
  ) => request(`/admin/mini-apps/tasks${suffix}`, method === 'GET' ? {} : json(method, body), token, answer),
};
