import { businessRoom, notices } from '@/core/api/businessRoom';
import { invoices } from '@/core/api/invoices';
import { access } from '../access/requests';
import { accountant } from '../accountant/requests';
import { agenda } from '../agenda/requests';
import { analytics } from '../analytics/requests';
import { articles } from '../articles/requests';
import { chatbot } from '../chatbot/requests';
import { companyProfile } from '../company-profile/requests';
import { conferences } from '../conferences/requests';
import { contacts } from '../contacts/requests';
import { dealPapers, deals, dealWorkflow } from '../deals/requests';
import { helpdesk } from '../helpdesk/requests';
import { quotes } from '../quotes/requests';
import { sequences } from '../sequences/requests';
import { signatures } from '../signatures/requests';
import { tasks } from '../tasks/requests';
import { taxDocuments } from '../tax-documents/requests';
import { team } from '../team/requests';
import { writing } from '../writing/requests';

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
