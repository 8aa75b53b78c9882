/*
 * Lists CRM contacts and changes one of them. Both answers are described by the `CrmContact`
 * record, with the outer field optional.
 */
import { onlyGiven, percentEncoded, withQuery } from '../query';
import { CrmContact } from '../records/business/contacts';
import { json, request, type RequestOptions } from '../request';
import { list, optional, record } from '../shapes';

const CRM = '/admin/mini-apps/crm';

export const contacts = {
  listCrmContacts: (token: string, search?: string) =>
    request(
      withQuery(`${CRM}/contacts`, percentEncoded(onlyGiven({ search }))),
      {},
      token,
      record({ contacts: optional(list(CrmContact)) }),
    ),
  // The options are spread after the JSON part, so an option of the same name wins over it. The id
  // can't be among the changed fields.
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
