import { onlyGiven, percentEncoded, withQuery } from '@/core/api/query';
import { json, request, type RequestOptions } from '@/core/api/request';
import { list, optional, record } from '@/core/api/shapes';
import { CrmContact } from './records';

const CRM = '/admin/mini-apps/crm';

export const contacts = {
  listCrmContacts: (token: string, search?: string) =>
    request(
      withQuery(`${CRM}/contacts`, percentEncoded(onlyGiven({ search }))),
      {},
      token,
      record({ contacts: optional(list(CrmContact)) }),
    ),
  patchCrmContact: (
    token: string,
    contactId: number,
    fields: Partial<Omit<CrmContact, 'id'>>,
    options?: RequestOptions,
  ) =>
    request(
      `${CRM}/contacts/${contactId}`,
      { ...json('PATCH', fields), ...options },
      token,
      record({ contact: optional(CrmContact) }),
    ),
};
