import { apiErrorStatus } from '@/core/api/errorTexts';
import { businessApi } from './businessApi';
import { HelpdeskActivity } from '../helpdesk/records';
import { CrmContact } from '../contacts/records';
import { json, request, type RequestOptions } from '@/core/api/request';
import { list, maybe, optional, record, type RecordOf } from '@/core/api/shapes';

const CRM = '/admin/mini-apps/crm';
const soon = { timeoutMs: 20_000 };
/** An envelope is mailed before the answer comes. */
const onceMailed = { timeoutMs: 45_000 };

const proRequest = <Answer>(path: string, adminToken: string, options: RequestOptions, answer?: RecordOf<Answer>) =>
  request(path, { ...soon, ...options }, adminToken, answer);

const note = (text: string) => json('POST', { body: text, content: text });

interface NewCrmDeal {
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
      return (await proRequest(path, adminToken, {}, record({ contact: maybe(CrmContact) }))).contact ?? null;
    } catch (failure) {
      const status = apiErrorStatus(failure);
      if (status !== 403 && status !== 404) throw failure;
      const { contacts = [] } = await proRequest(
        `${CRM}/contacts`,
        adminToken,
        {},
        record({ contacts: optional(list(CrmContact)) }),
      );
      return contacts.find(({ id }) => id === contactId) ?? null;
    }
  },
  patchContact: (adminToken: string, contactId: number, fields: Partial<Omit<CrmContact, 'id'>>) =>
    businessApi.patchCrmContact(adminToken, contactId, fields, soon),
  addCrmDealNote: (adminToken: string, dealId: number, text: string) =>
    proRequest(`${CRM}/deals/${dealId}/notes`, adminToken, note(text)),
  async addHelpdeskNote(adminToken: string, ticketId: number, text: string): Promise<HelpdeskActivity | null> {
    const path = `/admin/mini-apps/helpdesk/tickets/${ticketId}/notes`;
    const answer = await proRequest(
      path,
      adminToken,
      note(text),
      record({ activity: optional(HelpdeskActivity), note: optional(HelpdeskActivity) }),
    );
    return answer.activity ?? answer.note ?? null;
  },
  sendSignEnvelope: (adminToken: string, envelopeId: number) =>
    businessApi.sendSignEnvelope(adminToken, envelopeId, onceMailed),
  remindSignEnvelope: (adminToken: string, envelopeId: number) =>
    businessApi.remindSignEnvelope(adminToken, envelopeId, onceMailed),
  createCrmDeal: (adminToken: string, fields: NewCrmDeal) => businessApi.createCrmDeal(adminToken, fields, soon),
};
