import { formEncoded, withQuery } from '@/core/api/query';
import { json, request, type RequestOptions } from '@/core/api/request';
import { list, maybe, number, optional, orNull, record, text } from '@/core/api/shapes';
import { CrmContact } from '../contacts/records';
import { type ListFilter, listQuery } from '../shared/listQuery';
import {
  CrmActivityEntry,
  CrmDeal,
  CrmTask,
  DealDocument,
  DealMessage,
  DealWorkflowAction,
  DealWorkflowGate,
  DealWorkflowProgress,
} from './records';

const CRM = '/admin/mini-apps/crm';

const WORKFLOW = `${CRM}/workflow/deals`;

export const deals = {
  listCrmDeals: (token: string, filter?: ListFilter) =>
    request(`${CRM}/deals${listQuery(filter)}`, {}, token, record({ deals: optional(list(CrmDeal)) })),
  getCrmContactDeals: (token: string, contactId: number) =>
    request(`${CRM}/deals?contactId=${contactId}`, {}, token, record({ deals: optional(list(CrmDeal)) })),
  getCrmDeal: (token: string, dealId: number) =>
    request(
      `${CRM}/deals/${dealId}`,
      {},
      token,
      record({ deal: maybe(CrmDeal), contact: orNull(CrmContact), activity: optional(list(CrmActivityEntry)) }),
    ),
  createCrmDeal: (token: string, deal: object, options?: RequestOptions) =>
    request(`${CRM}/deals`, { ...json('POST', deal), ...options }, token, record({ deal: CrmDeal })),
  patchCrmDeal: (token: string, dealId: number, fields: { status?: 'open' | 'won' | 'lost' }) =>
    request(`${CRM}/deals/${dealId}`, json('PATCH', fields), token, record({ deal: optional(CrmDeal) })),
  getCrmDealNotes: (token: string, dealId: number) => request(`${CRM}/deals/${dealId}/notes`, {}, token),
  addCrmDealNote: (token: string, dealId: number, content: string) =>
    request(`${CRM}/deals/${dealId}/notes`, json('POST', { content }), token),
  listCrmStages: (token: string) => request(`${CRM}/stages`, {}, token),
  /** Here null is a value to filter by, not a missing one. */
  getCrmTasks: (token: string, filter: { dealId?: number | null; completed?: boolean | null }) =>
    request(withQuery(`${CRM}/tasks`, formEncoded(filter)), {}, token, record({ tasks: optional(list(CrmTask)) })),
  createCrmTask: (token: string, task: { title: string; type: string; dealId: number }) =>
    request(`${CRM}/tasks`, json('POST', task), token),
  completeCrmTask: (token: string, taskId: number) =>
    request(`${CRM}/tasks/${taskId}`, json('PATCH', { completed: true }), token),
};

export const dealWorkflow = {
  crmDealProgress: (token: string, dealId: number) =>
    request(`${WORKFLOW}/${dealId}/progress`, {}, token, DealWorkflowProgress),
  crmDealGate: (token: string, dealId: number) => request(`${WORKFLOW}/${dealId}/gate`, {}, token, DealWorkflowGate),
  crmDealActions: (token: string, dealId: number) =>
    request(`${WORKFLOW}/${dealId}/actions`, {}, token, record({ actions: optional(list(DealWorkflowAction)) })),
  crmSetActionStatus: (token: string, dealId: number, actionId: number, status: string, note?: string) =>
    request(`${WORKFLOW}/${dealId}/actions/${actionId}`, json('POST', { status, note }), token),
  crmAdvanceDeal: (token: string, dealId: number, targetStageId: number) =>
    request(`${WORKFLOW}/${dealId}/advance`, json('POST', { targetStageId }), token),
  crmSendClientLink: (token: string, dealId: number) =>
    request(`${WORKFLOW}/${dealId}/client-link/send`, { method: 'POST' }, token, record({ sentTo: text })),
};

export const dealPapers = {
  crmListDocuments: (token: string, dealId: number) =>
    request(`${CRM}/documents?dealId=${dealId}`, {}, token, record({ documents: optional(list(DealDocument)) })),
  crmReviewDocument: (
    token: string,
    documentId: number,
    review: { status: 'valide' } | { status: 'refuse'; reason: string },
  ) => request(`${CRM}/documents/${documentId}/review`, json('POST', review), token),
  /** The address is a path on the service's origin. */
  crmDocumentLink: (token: string, documentId: number) =>
    request(`${CRM}/documents/${documentId}/link`, {}, token, record({ url: text })),
  crmDealMessages: (token: string, dealId: number) =>
    request(
      `${CRM}/messages?dealId=${dealId}`,
      {},
      token,
      record({ messages: optional(list(DealMessage)), unread: optional(number) }),
    ),
  crmMarkMessagesRead: (token: string, dealId: number) =>
    request(`${CRM}/messages/read`, json('POST', { dealId }), token),
  crmNotifyNow: (token: string, dealId: number) =>
    request(`${CRM}/messages/notify-now`, json('POST', { dealId }), token, record({ sentTo: text })),
  /** The address is a path on the service's origin. */
  crmMessageLink: (token: string, messageId: number) =>
    request(`${CRM}/messages/${messageId}/link`, {}, token, record({ url: text })),
  crmSendDealMessage: (token: string, form: FormData) =>
    request(`${CRM}/messages`, { method: 'POST', body: form }, token),
};
