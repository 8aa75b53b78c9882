import { access } from './business/access';
import { accountant } from './business/accountant';
import { agenda } from './business/agenda';
import { analytics } from './business/analytics';
import { articles } from './business/articles';
import { chatbot } from './business/chatbot';
import { companyProfile } from './business/companyProfile';
import { conferences } from './business/conferences';
import { contacts } from './business/contacts';
import { dealPapers, deals, dealWorkflow } from './business/deals';
import { helpdesk } from './business/helpdesk';
import { businessRoom, notices } from './business/hub';
import { invoices } from './business/invoices';
import { quotes } from './business/quotes';
import { sequences } from './business/sequences';
import { signatures } from './business/signatures';
import { tasks } from './business/tasks';
import { taxDocuments } from './business/taxDocuments';
import { team } from './business/team';
import { writing } from './business/writing';

/** The business workspace. All but the business room takes the admin token of the pro account. */
export const businessApi = {
  ...access,
  ...accountant,
  ...agenda,
  ...analytics,
  ...articles,
  ...chatbot,
  ...companyProfile,
  ...conferences,
  ...contacts,
  ...deals,
  ...dealWorkflow,
  ...dealPapers,
  ...helpdesk,
  ...businessRoom,
  ...notices,
  ...invoices,
  ...quotes,
  ...sequences,
  ...signatures,
  ...tasks,
  ...taxDocuments,
  ...team,
  ...writing,
};
