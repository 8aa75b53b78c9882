/*
 * Gathers the requests for team members and staff groups, which share one base path and take the
 * token first. Those that read something describe the answer; those that change a group do not, so
 * a caller reloads to see the result.
 */
import { json, request } from '@/core/api/request';
import { list, optional, record, text } from '@/core/api/shapes';
import { TeamGroup, TeamMember } from './records';

const TEAM = '/admin/mini-apps/contacts';

export const team = {
  listTeamMembers: (token: string) =>
    request(`${TEAM}/team-members`, {}, token, record({ teamMembers: optional(list(TeamMember)) })),
  // A POST without a body: the member is named by the path, and the answer must bring the code as
  // text.
  inviteTeamMember: (token: string, memberId: number) =>
    request(`${TEAM}/team-members/${memberId}/invite`, { method: 'POST' }, token, record({ code: text })),
  listTeamGroups: (token: string) =>
    request(`${TEAM}/team-groups`, {}, token, record({ teamGroups: optional(list(TeamGroup)) })),
  // A syncDepartment of null makes a group for the whole team. The field is spelled differently
  // when read back, as sync_department.
  createTeamGroup: (token: string, group: { name: string; syncDepartment: string | null }) =>
    request(`${TEAM}/team-groups`, json('POST', group), token),
  updateTeamGroup: (token: string, groupId: number, fields: object) =>
    request(`${TEAM}/team-groups/${groupId}`, json('PATCH', fields), token),
  deleteTeamGroup: (token: string, groupId: number) =>
    request(`${TEAM}/team-groups/${groupId}`, { method: 'DELETE' }, token),
};
