import type { RoomGroup, RoomMember } from './records/rooms';
import { json, request } from './request';

export const roomGroupsApi = {
  create: (token: string, group: { parentRoomId: number; name: string; memberIds: number[] }) =>
    request<{ group: { id: number; name: string } }>('/room-groups', json('POST', group), token),
  listForRoom: (token: string, roomId: number) =>
    request<{ groups: RoomGroup[] }>(`/room-groups/parent/${roomId}`, {}, token),
  members: (token: string, groupId: number) =>
    request<{ members: RoomMember[] }>(`/room-groups/${groupId}/members`, {}, token),
};
