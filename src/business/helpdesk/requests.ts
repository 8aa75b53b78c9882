import { json, request } from '@/core/api/request';
import { list, maybe, optional, record } from '@/core/api/shapes';
import { type ListFilter, listQuery } from '../shared/listQuery';
import { HelpdeskActivity, HelpdeskTicketRecord } from './records';

const TICKETS = '/admin/mini-apps/helpdesk/tickets';

export const helpdesk = {
  listHelpdeskTickets: (token: string, filter?: ListFilter) =>
    request(`${TICKETS}${listQuery(filter)}`, {}, token, record({ tickets: optional(list(HelpdeskTicketRecord)) })),
  getHelpdeskTicket: (token: string, ticketId: number) =>
    request(
      `${TICKETS}/${ticketId}`,
      {},
      token,
      record({ ticket: maybe(HelpdeskTicketRecord), activity: optional(list(HelpdeskActivity)) }),
    ),
  patchHelpdeskTicket: (token: string, ticketId: number, fields: { status?: string }) =>
    request(`${TICKETS}/${ticketId}`, json('PATCH', fields), token, record({ ticket: optional(HelpdeskTicketRecord) })),
  addHelpdeskNote: (token: string, ticketId: number, content: string) =>
    request(`${TICKETS}/${ticketId}/notes`, json('POST', { content }), token),
};
