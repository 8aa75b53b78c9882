/*
 * Opens and checks the user's business room, sets who may post in it, and reads notification
 * counts by type.
 */
import type { BusinessRoom, BusinessRoomStatus } from '../records/business/hub';
import { json, request } from '../request';

/** The business room: the user's own token. */
export const businessRoom = {
  createRoom: (token: string) => request<BusinessRoom>('/rooms/business', { method: 'POST' }, token),
  roomStatus: (token: string) => request<BusinessRoomStatus>('/rooms/business', {}, token),
  // Needs the room's id, so the room has to exist before this is called.
  setClientsCanPostInMain: (token: string, roomId: number, clientsCanPostInMain: boolean) =>
    request(`/rooms/${roomId}/business-settings`, json('PATCH', { clientsCanPostInMain }), token),
};

export const notices = {
  // Counts are keyed by type; a type may be absent, which callers should read as zero.
  getNotificationCounts: (token: string) =>
    request<{ counts?: Record<string, number> }>('/admin/notifications/counts-by-type', {}, token),
};
