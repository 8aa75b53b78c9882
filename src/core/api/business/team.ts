/*
 * Reads members, invites one of them, and lists, creates, changes and deletes groups, all below
 * the contacts path. Inviting answers with a `code`, which the caller has to take from that answer
 * because nothing here stores it.
 */
import type { TeamGroup, TeamMember } from '../records/business/team';
import { json, request } from '../request';

const TEAM = '/admin/mini-apps/contacts';

export const team = {
  listTeamMembers: (token: string) => request<{ teamMembers?: TeamMember[] }>(`${TEAM}/team-members`, {}, token),
  inviteTeamMember: (token: string, memberId: number) =>
    request<{ code: string }>(`${TEAM}/team-members/${memberId}/invite`, { method: 'POST' }, token),
  listTeamGroups: (token: string) => request<{ teamGroups?: TeamGroup[] }>(`${TEAM}/team-groups`, {}, token),
  createTeamGroup: (token: string, group: { name: string; syncDepartment: string | null }) =>
    request(`${TEAM}/team-groups`, json('POST', group), token),
  // `fields` is any object and goes out as given, so the compiler won't catch a misspelt field
  // name.
  updateTeamGroup: (token: string, groupId: number, fields: object) =>
    request(`${TEAM}/team-groups/${groupId}`, json('PATCH', fields), token),
  deleteTeamGroup: (token: string, groupId: number) =>
    request(`${TEAM}/team-groups/${groupId}`, { method: 'DELETE' }, token),
};
