/*
 * Creates groups, manages their invites and members, switches their settings, and handles
 * positions and calls for help. Most calls put the group id in the path, but answering an invite
 * takes the invite's id, and following up a call for help takes the alert's id. Answers that are
 * read as groups, invites or a status are given a shape.
 */
import { FriendGroupDetail, FriendGroupInvite, FriendGroupSummary } from './records/people';
import { json, request } from './request';
import { id, list, record, text } from './shapes';

/** Friend and family groups. A group is a room, so its id is a room id. */
export const friendGroupsApi = {
  // The new room comes back under `room` with three fields alone; the fuller record has to be
  // fetched with `get`, using its id.
  create: (token: string, group: { name: string; memberIds: number[] }) =>
    request(
      '/friend-groups',
      json('POST', group),
      token,
      record({ room: record({ id, name: text, flight_date: text }) }),
    ),
  mine: (token: string) => request('/friend-groups/mine', {}, token, record({ groups: list(FriendGroupSummary) })),
  pendingInvites: (token: string) =>
    request('/friend-groups/invites/pending', {}, token, record({ invites: list(FriendGroupInvite) })),
  respondInvite: (token: string, inviteId: number, accept: boolean) =>
    request(`/friend-groups/invites/${inviteId}/respond`, json('POST', { accept }), token),
  get: (token: string, groupId: number) => request(`/friend-groups/${groupId}`, {}, token, FriendGroupDetail),
  /** Answers "added", or another status when the person was only invited. */
  addMember: (token: string, groupId: number, userId: number) =>
    request(`/friend-groups/${groupId}/members`, json('POST', { userId }), token, record({ status: text })),
  // Names both group and user, where `leave` names the group alone and acts for the holder of the
  // token.
  removeMember: (token: string, groupId: number, userId: number) =>
    request(`/friend-groups/${groupId}/members/${userId}`, { method: 'DELETE' }, token),
  leave: (token: string, groupId: number) => request(`/friend-groups/${groupId}/leave`, { method: 'POST' }, token),
  update: (token: string, groupId: number, fields: { name: string }) =>
    request(`/friend-groups/${groupId}`, json('PATCH', fields), token),
  setFamilyMode: (token: string, groupId: number, enabled: boolean) =>
    request(`/friend-groups/${groupId}/family-mode`, json('PATCH', { enabled }), token),
  setPaused: (token: string, groupId: number, paused: boolean) =>
    request(`/friend-groups/${groupId}/pause`, json('PATCH', { paused }), token),
  // Sets whether positions are shared but carries no position; that goes out separately through
  // `positionCheckin`.
  setPositionSharing: (token: string, groupId: number, enabled: boolean) =>
    request(`/friend-groups/${groupId}/position-sharing`, json('PATCH', { enabled }), token),
  positionCheckin: (token: string, groupId: number, lat: number, lng: number) =>
    request(`/friend-groups/${groupId}/position-checkin`, json('POST', { lat, lng }), token),
  // Starts from the group, whereas `helpDetail` and `helpPositionPing` work on an alert id.
  // Passing the group id to them would address another record.
  triggerHelp: (token: string, groupId: number, lat: number, lng: number) =>
    request(`/friend-groups/${groupId}/help`, json('POST', { lat, lng }), token),
  helpDetail: (token: string, alertId: number) => request(`/friend-groups/help/${alertId}`, {}, token),
  helpPositionPing: (token: string, alertId: number, lat: number, lng: number) =>
    request(`/friend-groups/help/${alertId}/position`, json('POST', { lat, lng }), token),
};
