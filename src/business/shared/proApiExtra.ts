import { apiErrorStatus } from '@/core/api/errorTexts';
import type { HelpdeskActivity } from '@/core/api/records/business';
import type { CrmContact, CrmDeal } from '@/core/api/records/crm';
import { json, request, type RequestOptions } from '@/core/api/request';

const CRM = '/admin/mini-apps/crm';
const ENVELOPES = '/admin/mini-apps/sign/envelopes';
const PRO_TIMEOUT_MS = 20_000;
/** Both are mailed before the answer comes. */
const MAIL_TIMEOUT_MS = 45_000;

const proRequest = <Answer>(path: string, adminToken: string, options: RequestOptions = {}) =>
  request<Answer>(path, { timeoutMs: PRO_TIMEOUT_MS, ...options }, adminToken);

const note = (text: string) => json('POST', { body: text, content: text });

export interface NewCrmDeal {
  title: string;
  contactDisplayName?: string;
  contactPhone?: string;
  contactEmail?: string;
}

/** What the business screens ask for beside `businessApi`, with the company's session. */
export const proApiExtra = {
  /** A company without the contacts module still has the contacts of its deals. */
  async getContact(adminToken: string, contactId: number): Promise<CrmContact | null> {
    try {
      const path = `/admin/mini-apps/contacts/contacts/${contactId}`;
      return (await proRequest<{ contact?: CrmContact | null }>(path, adminToken)).contact ?? null;
    } catch (failure) {
      const status = apiErrorStatus(failure);
      if (status !== 403 && status !== 404) throw failure;
      const { contacts = [] } = await proRequest<{ contacts?: CrmContact[] }>(`${CRM}/contacts`, adminToken);
      return contacts.find(({ id }) => id === contactId) ?? null;
    }
  },
  patchContact: (adminToken: string, contactId: number, fields: Partial<Omit<CrmContact, 'id'>>) =>
    proRequest<{ contact?: CrmContact }>(`${CRM}/contacts/${contactId}`, adminToken, json('PATCH', fields)),
  addCrmDealNote: (adminToken: string, dealId: number, text: string) =>
    proRequest(`${CRM}/deals/${dealId}/notes`, adminToken, note(text)),
  async addHelpdeskNote(adminToken: string, ticketId: number, text: string): Promise<HelpdeskActivity | null> {
    const path = `/admin/mini-apps/helpdesk/tickets/${ticketId}/notes`;
    const answer = await proRequest<Record<'activity' | 'note', HelpdeskActivity | undefined>>(path, adminToken, note(text));
    return answer.activity ?? answer.note ?? null;
  },
  sendSignEnvelope: (adminToken: string, envelopeId: number) =>
    proRequest(`${ENVELOPES}/${envelopeId}/send`, adminToken, { method: 'POST', timeoutMs: MAIL_TIMEOUT_MS }),
  remindSignEnvelope: (adminToken: string, envelopeId: number) =>
    proRequest(`${ENVELOPES}/${envelopeId}/remind`, adminToken, { method: 'POST', timeoutMs: MAIL_TIMEOUT_MS }),
  createCrmDeal: (adminToken: string, fields: NewCrmDeal) =>
    proRequest<{ deal: CrmDeal }>(`${CRM}/deals`, adminToken, json('POST', fields)),
};
