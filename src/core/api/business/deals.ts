/*
 * Builds the requests around a CRM deal, split into the deal with its notes and tasks, its
 * workflow, and the documents and messages exchanged with the client. Almost everything hangs on a
 * deal id, given in the path, the query or the body depending on the call. Methods return the
 * promise of `request` and keep no copy, so after a change the caller has to update or reload what
 * it shows.
 */
import { formEncoded, withQuery } from '../query';
import type { CrmContact } from '../records/business/contacts';
import type {
  CrmActivityEntry,
  CrmDeal,
  CrmTask,
  DealDocument,
  DealMessage,
  DealWorkflowAction,
  DealWorkflowGate,
  DealWorkflowProgress,
} from '../records/business/deals';
import { json, request, type RequestOptions } from '../request';
import { type ListFilter, listQuery } from './listQuery';

const CRM = '/admin/mini-apps/crm';
/**
 * The workflow has its own branch of paths; a deal's id follows this prefix, as in
 * "/workflow/deals/7/gate".
 */
const WORKFLOW = `${CRM}/workflow/deals`;

export const deals = {
  // The result of `listQuery` is joined straight to the path, so it has to bring its own question
  // mark.
  listCrmDeals: (token: string, filter?: ListFilter) =>
    request<{ deals?: CrmDeal[] }>(`${CRM}/deals${listQuery(filter)}`, {}, token),
  // Uses the same list path as `listCrmDeals`, narrowed to one contact.
  getCrmContactDeals: (token: string, contactId: number) =>
    request<{ deals?: CrmDeal[] }>(`${CRM}/deals?contactId=${contactId}`, {}, token),
  // The contact comes beside the deal, not inside it, and may be null for a deal without one.
  getCrmDeal: (token: string, dealId: number) =>
    request<{ deal: CrmDeal; contact: CrmContact | null; activity?: CrmActivityEntry[] }>(
      `${CRM}/deals/${dealId}`,
      {},
      token,
    ),
  // Options are spread last, so they can override the method or body set by `json`.
  createCrmDeal: (token: string, deal: object, options?: RequestOptions) =>
    request<{ deal: CrmDeal }>(`${CRM}/deals`, { ...json('POST', deal), ...options }, token),
  // Only the status can be changed here. The stage is moved by `crmAdvanceDeal` instead.
  patchCrmDeal: (token: string, dealId: number, fields: { status?: 'open' | 'won' | 'lost' }) =>
    request<{ deal?: CrmDeal }>(`${CRM}/deals/${dealId}`, json('PATCH', fields), token),
  getCrmDealNotes: (token: string, dealId: number) => request(`${CRM}/deals/${dealId}/notes`, {}, token),
  addCrmDealNote: (token: string, dealId: number, content: string) =>
    request(`${CRM}/deals/${dealId}/notes`, json('POST', { content }), token),
  listCrmStages: (token: string) => request(`${CRM}/stages`, {}, token),
  /** Here null is a value to filter by, not a missing one. */
  getCrmTasks: (token: string, filter: { dealId?: number | null; completed?: boolean | null }) =>
    request<{ tasks?: CrmTask[] }>(withQuery(`${CRM}/tasks`, formEncoded(filter)), {}, token),
  // A task made here always belongs to a deal, since `dealId` is required.
  createCrmTask: (token: string, task: { title: string; type: string; dealId: number }) =>
    request(`${CRM}/tasks`, json('POST', task), token),
  // Works one way: the body is fixed to completed, and no call here reopens a task.
  completeCrmTask: (token: string, taskId: number) =>
    request(`${CRM}/tasks/${taskId}`, json('PATCH', { completed: true }), token),
};

/**
 * Progress, gate and actions are read separately, so the three answers may reflect different
 * moments. Reload them after an action's status is set or the deal is advanced.
 */
export const dealWorkflow = {
  crmDealProgress: (token: string, dealId: number) =>
    request<DealWorkflowProgress>(`${WORKFLOW}/${dealId}/progress`, {}, token),
  crmDealGate: (token: string, dealId: number) => request<DealWorkflowGate>(`${WORKFLOW}/${dealId}/gate`, {}, token),
  crmDealActions: (token: string, dealId: number) =>
    request<{ actions?: DealWorkflowAction[] }>(`${WORKFLOW}/${dealId}/actions`, {}, token),
  // The status is plain text to the compiler, so a misspelt one is not caught here.
  crmSetActionStatus: (token: string, dealId: number, actionId: number, status: string, note?: string) =>
    request(`${WORKFLOW}/${dealId}/actions/${actionId}`, json('POST', { status, note }), token),
  // The caller names the stage to reach; it isn't worked out from the current one.
  crmAdvanceDeal: (token: string, dealId: number, targetStageId: number) =>
    request(`${WORKFLOW}/${dealId}/advance`, json('POST', { targetStageId }), token),
  crmSendClientLink: (token: string, dealId: number) =>
    request<{ sentTo: string }>(`${WORKFLOW}/${dealId}/client-link/send`, { method: 'POST' }, token),
};

/**
 * Documents and messages are picked by deal in the query, but reviewed or opened by their own id
 * in the path.
 */
export const dealPapers = {
  crmListDocuments: (token: string, dealId: number) =>
    request<{ documents?: DealDocument[] }>(`${CRM}/documents?dealId=${dealId}`, {}, token),
  // The union makes the compiler demand a reason for "refuse" and accept "valide" without one.
  crmReviewDocument: (
    token: string,
    documentId: number,
    review: { status: 'valide' } | { status: 'refuse'; reason: string },
  ) => request(`${CRM}/documents/${documentId}/review`, json('POST', review), token),
  /** The address is a path on the service's origin. */
  crmDocumentLink: (token: string, documentId: number) =>
    request<{ url: string }>(`${CRM}/documents/${documentId}/link`, {}, token),
  // `unread` comes with the messages and may be missing. Reading the list is separate from marking
  // it read, which takes `crmMarkMessagesRead`.
  crmDealMessages: (token: string, dealId: number) =>
    request<{ messages?: DealMessage[]; unread?: number }>(`${CRM}/messages?dealId=${dealId}`, {}, token),
  crmMarkMessagesRead: (token: string, dealId: number) =>
    request(`${CRM}/messages/read`, json('POST', { dealId }), token),
  crmNotifyNow: (token: string, dealId: number) =>
    request<{ sentTo: string }>(`${CRM}/messages/notify-now`, json('POST', { dealId }), token),
  /** The address is a path on the service's origin. */
  crmMessageLink: (token: string, messageId: number) =>
    request<{ url: string }>(`${CRM}/messages/${messageId}/link`, {}, token),
  // The form arrives ready made. No deal id is added here, so the caller must put in whatever
  // identifies the deal.
  crmSendDealMessage: (token: string, form: FormData) =>
    request(`${CRM}/messages`, { method: 'POST', body: form }, token),
};
