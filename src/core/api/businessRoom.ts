/*
 * Creates the business room, reads its status and changes who may post, and separately fetches
 * notification counts. Creation and status share one path and differ by method and by the shape
 * passed to `request`.
 */
import { BusinessRoom, BusinessRoomStatus } from './records/businessRoom';
import { json, request } from './request';
import { byName, number, optional, record } from './shapes';

/** The business room: the user's own token. */
export const businessRoom = {
  createRoom: (token: string) => request('/rooms/business', { method: 'POST' }, token, BusinessRoom),
  roomStatus: (token: string) => request('/rooms/business', {}, token, BusinessRoomStatus),
  setClientsCanPostInMain: (token: string, roomId: number, clientsCanPostInMain: boolean) =>
    request(`/rooms/${roomId}/business-settings`, json('PATCH', { clientsCanPostInMain }), token),
};

export const notices = {
  // `counts` is keyed by name with numbers as values, and may be missing altogether.
  getNotificationCounts: (token: string) =>
    request('/admin/notifications/counts-by-type', {}, token, record({ counts: optional(byName(number)) })),
};
