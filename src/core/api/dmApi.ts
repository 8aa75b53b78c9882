/*
 * Blocks and unblocks a user by id and lists blocked users, message requests and rooms. Each list
 * comes wrapped in an object under its own field name.
 */
import { DmRequestRecord, DmRoomSummary } from './records/people';
import { json, request } from './request';
import { id, list, orNull, record, text } from './shapes';

export const dmApi = {
  block: (token: string, userId: number) => request('/dm/block', json('POST', { userId }), token),
  unblock: (token: string, userId: number) => request('/dm/unblock', json('POST', { userId }), token),
  // `display_name` may be null, so a screen needs other words for such a person.
  listBlocked: (token: string) =>
    request('/dm/blocks', {}, token, record({ blocked: list(record({ id, display_name: orNull(text) })) })),
  requests: (token: string) => request('/dm/requests', {}, token, record({ requests: list(DmRequestRecord) })),
  rooms: (token: string) => request('/dm/rooms', {}, token, record({ rooms: list(DmRoomSummary) })),
};
