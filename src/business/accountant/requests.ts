import { json, request } from '@/core/api/request';
import { list, maybe, optional, record } from '@/core/api/shapes';
import { AccountantInvitation, AccountantRelation } from './records';

const ACCOUNTANT = '/admin/mini-apps/accountant';

export const accountant = {
  listClients: (token: string) => request(`${ACCOUNTANT}/clients`, {}, token),
  inviteClient: (token: string, client: object) => request(`${ACCOUNTANT}/clients`, json('POST', client), token),
  claimClient: (token: string, key: string) => request(`${ACCOUNTANT}/clients/claim`, json('POST', { key }), token),
  myRelation: (token: string) =>
    request(`${ACCOUNTANT}/my-relation`, {}, token, record({ relation: maybe(AccountantRelation) })),
  pendingRequests: (token: string) =>
    request(`${ACCOUNTANT}/requests`, {}, token, record({ requests: optional(list(AccountantInvitation)) })),
  acceptRequest: (token: string, requestId: number) =>
    request(`${ACCOUNTANT}/requests/${requestId}/accept`, { method: 'POST' }, token),
  refuseRequest: (token: string, requestId: number) =>
    request(`${ACCOUNTANT}/requests/${requestId}/refuse`, { method: 'POST' }, token),
  myKey: (token: string) => request(`${ACCOUNTANT}/link`, {}, token),
  generateKey: (token: string) => request(`${ACCOUNTANT}/link`, { method: 'POST' }, token),
  threadMessages: (token: string, threadId: number) => request(`${ACCOUNTANT}/thread/${threadId}/messages`, {}, token),
  sendThreadMessage: (token: string, threadId: number, content: string) =>
    request(`${ACCOUNTANT}/thread/${threadId}/messages`, json('POST', { content }), token),
};
