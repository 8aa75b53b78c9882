/*
 * Creates groups inside a parent room and lists them and their members through request.
 */
import { RoomGroup, RoomMember } from './records/rooms';
import { json, request } from './request';
import { id, list, record, text } from './shapes';

export const roomGroupsApi = {
  // Being a POST, it resolves even if the answer holds no readable group, so group can be missing
  // at run time.
  create: (token: string, group: { parentRoomId: number; name: string; memberIds: number[] }) =>
    request('/room-groups', json('POST', group), token, record({ group: record({ id, name: text }) })),
  listForRoom: (token: string, roomId: number) =>
    request(`/room-groups/parent/${roomId}`, {}, token, record({ groups: list(RoomGroup) })),
  members: (token: string, groupId: number) =>
    request(`/room-groups/${groupId}/members`, {}, token, record({ members: list(RoomMember) })),
};
