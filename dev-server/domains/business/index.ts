/*
 * Collects the setup functions of the business features into one list of domains. A function such
 * as hub or helpdesk takes the service and registers its routes on it when called.
 */
import type { Domain } from '../../service';
import { access } from './access';
import { accountant } from './accountant';
import { agenda } from './agenda/agenda';
import { analytics } from './analytics';
import { articles } from './articles';
import { attendance } from './attendance';
import { backOffice } from './backOffice';
import { chatbot } from './chatbot';
import { companyProfile } from './companyProfile';
import { conferences } from './conferences';
import { contacts } from './contacts';
import { deals } from './deals/deals';
import { messages } from './deals/messages';
import { workflow } from './deals/workflow';
import { helpdesk } from './helpdesk';
import { hub } from './hub';
import { invoices } from './invoices';
import { quotes } from './quotes';
import { sequences } from './sequences';
import { today } from './shared/today';
import { signatures } from './signatures';
import { tasks } from './tasks';
import { taxDocuments } from './taxDocuments';
import { team } from './team';
import { writing } from './writing';

/**
 * Importing a domain is not enough: it has to be listed here to be part of what is exported.
 * Deals, workflow and messages are separate entries, though the last two work on the same deals.
 */
export const businessDomains: Domain[] = [
  hub,
  access,
  today,
  companyProfile,
  accountant,
  invoices,
  helpdesk,
  taxDocuments,
  team,
  attendance,
  tasks,
  backOffice,
  contacts,
  deals,
  workflow,
  messages,
  quotes,
  signatures,
  agenda,
  conferences,
  writing,
  chatbot,
  analytics,
  articles,
  sequences,
];
