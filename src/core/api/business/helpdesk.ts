/*
 * Lists helpdesk tickets, opens one with its activity, changes its status and adds notes. Notes
 * are posted below the ticket's path and are not part of the patch.
 */
import type { HelpdeskActivity, HelpdeskTicketRecord } from '../records/business/helpdesk';
import { json, request } from '../request';
import { type ListFilter, listQuery } from './listQuery';

const TICKETS = '/admin/mini-apps/helpdesk/tickets';

export const helpdesk = {
  // `listQuery` supplies the whole query including its question mark, as nothing stands between it
  // and the path.
  listHelpdeskTickets: (token: string, filter?: ListFilter) =>
    request<{ tickets?: HelpdeskTicketRecord[] }>(`${TICKETS}${listQuery(filter)}`, {}, token),
  getHelpdeskTicket: (token: string, ticketId: number) =>
    request<{ ticket: HelpdeskTicketRecord; activity?: HelpdeskActivity[] }>(`${TICKETS}/${ticketId}`, {}, token),
  // The ticket is optional in the answer, so callers can't rely on getting the changed one back.
  patchHelpdeskTicket: (token: string, ticketId: number, fields: { status?: string }) =>
    request<{ ticket?: HelpdeskTicketRecord }>(`${TICKETS}/${ticketId}`, json('PATCH', fields), token),
  addHelpdeskNote: (token: string, ticketId: number, content: string) =>
    request(`${TICKETS}/${ticketId}/notes`, json('POST', { content }), token),
};
