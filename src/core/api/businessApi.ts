import './answers/business';
import { agenda, conferences } from './business/agenda';
import { accountant, backOffice, companyProfile, invoices } from './business/company';
import { contacts, dealPapers, deals, dealWorkflow } from './business/crm';
import { businessRoom } from './business/room';
import { catalogue, quotes, signatures } from './business/sales';
import { analytics, helpdesk, team } from './business/team';
import { writing } from './business/writing';

/** The business workspace. All but the business room takes the admin token of the pro account. */
export const businessApi = {
  ...businessRoom,
  ...accountant,
  ...invoices,
  ...companyProfile,
  ...backOffice,
  ...analytics,
  ...team,
  ...helpdesk,
  ...deals,
  ...contacts,
  ...dealWorkflow,
  ...dealPapers,
  ...quotes,
  ...signatures,
  ...catalogue,
  ...agenda,
  ...conferences,
  ...writing,
};
