import type { DmRequestRecord, DmRoomSummary } from './records/people';
import { json, request } from './request';

export const dmApi = {
  block: (token: string, userId: number) => request('/dm/block', json('POST', { userId }), token),
  unblock: (token: string, userId: number) => request('/dm/unblock', json('POST', { userId }), token),
  listBlocked: (token: string) =>
    request<{ blocked: { id: number; display_name: string | null }[] }>('/dm/blocks', {}, token),
  requests: (token: string) => request<{ requests: DmRequestRecord[] }>('/dm/requests', {}, token),
  rooms: (token: string) => request<{ rooms: DmRoomSummary[] }>('/dm/rooms', {}, token),
};
