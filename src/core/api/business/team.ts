import { percentEncoded } from '../query';
import type { BusinessMetrics, DayItems, TeamHierarchy } from '../records/analytics';
import type { HelpdeskActivity, HelpdeskTicketRecord, TeamGroup, TeamMember } from '../records/business';
import { json, request, type RequestOptions } from '../request';
import { type ListFilter, listQuery } from './listQuery';

const ANALYTICS = '/admin/mini-apps/analytics';
const TEAM = '/admin/mini-apps/contacts';
const TICKETS = '/admin/mini-apps/helpdesk/tickets';

/** An empty selection stands for the whole company. */
const selected = (teamMemberIds?: readonly number[] | null) => (teamMemberIds?.length ? teamMemberIds : undefined);

export const analytics = {
  getBusinessAnalytics: (token: string, months = 6, teamMemberIds?: readonly number[] | null) =>
    request<BusinessMetrics>(
      `${ANALYTICS}/metrics?${percentEncoded({ months, teamMemberIds: selected(teamMemberIds) })}`,
      {},
      token,
    ),
  getDayItems: (token: string, date: string, teamMemberIds?: readonly number[] | null) =>
    request<DayItems>(
      `${ANALYTICS}/day-items?${percentEncoded({ date, teamMemberIds: selected(teamMemberIds) })}`,
      {},
      token,
    ),
  getTeamHierarchy: (token: string) => request<TeamHierarchy>(`${ANALYTICS}/team-hierarchy`, {}, token),
  getNotificationCounts: (token: string) =>
    request<{ counts?: Record<string, number> }>('/admin/notifications/counts-by-type', {}, token),
};

export const team = {
  listTeamMembers: (token: string) => request<{ teamMembers?: TeamMember[] }>(`${TEAM}/team-members`, {}, token),
  inviteTeamMember: (token: string, memberId: number) =>
    request<{ code: string }>(`${TEAM}/team-members/${memberId}/invite`, { method: 'POST' }, token),
  listTeamGroups: (token: string) => request<{ teamGroups?: TeamGroup[] }>(`${TEAM}/team-groups`, {}, token),
  createTeamGroup: (token: string, group: { name: string; syncDepartment: string | null }) =>
    request(`${TEAM}/team-groups`, json('POST', group), token),
  updateTeamGroup: (token: string, groupId: number, fields: object) =>
    request(`${TEAM}/team-groups/${groupId}`, json('PATCH', fields), token),
  deleteTeamGroup: (token: string, groupId: number) =>
    request(`${TEAM}/team-groups/${groupId}`, { method: 'DELETE' }, token),
  /** `suffix` is ready to be sent: a path below the task board with its query. */
  tasksRequest: <Answer = unknown>(
    token: string,
    method: NonNullable<RequestOptions['method']>,
    suffix: string,
    body: object = {},
  ) => request<Answer>(`/admin/mini-apps/tasks${suffix}`, method === 'GET' ? {} : json(method, body), token),
};

export const helpdesk = {
  listHelpdeskTickets: (token: string, filter?: ListFilter) =>
    request<{ tickets?: HelpdeskTicketRecord[] }>(`${TICKETS}${listQuery(filter)}`, {}, token),
  getHelpdeskTicket: (token: string, ticketId: number) =>
    request<{ ticket: HelpdeskTicketRecord; activity?: HelpdeskActivity[] }>(`${TICKETS}/${ticketId}`, {}, token),
  patchHelpdeskTicket: (token: string, ticketId: number, fields: { status?: string }) =>
    request<{ ticket: HelpdeskTicketRecord }>(`${TICKETS}/${ticketId}`, json('PATCH', fields), token),
  addHelpdeskNote: (token: string, ticketId: number, content: string) =>
    request(`${TICKETS}/${ticketId}/notes`, json('POST', { content }), token),
};
