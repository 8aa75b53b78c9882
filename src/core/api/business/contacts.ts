import { onlyGiven, percentEncoded, withQuery } from '../query';
import type { CrmContact } from '../records/business/contacts';
import { json, request, type RequestOptions } from '../request';

const CRM = '/admin/mini-apps/crm';

export const contacts = {
  listCrmContacts: (token: string, search?: string) =>
    request<{ contacts?: CrmContact[] }>(
      withQuery(`${CRM}/contacts`, percentEncoded(onlyGiven({ search }))),
      {},
      token,
    ),
  patchCrmContact: (
    token: string,
    contactId: number,
    fields: Partial<Omit<CrmContact, 'id'>>,
    options?: RequestOptions,
  ) => request<{ contact?: CrmContact }>(`${CRM}/contacts/${contactId}`, { ...json('PATCH', fields), ...options }, token),
};
