/*
 * Puts the domains of this folder into one array, with business first and the back office last. A
 * new domain has no place in that array until it is imported and added here.
 */
import type { Domain } from '../../service';
import { accountant } from './accountant';
import { attendance } from './attendance';
import { backOffice } from './backOffice';
import { business } from './business';
import { helpdesk } from './helpdesk';
import { invoices } from './invoices';
import { companyProfile } from './profile';
import { tasks } from './tasks';
import { taxDocuments } from './taxDocuments';
import { team } from './team';
import { today } from './today';

export const companyDomains: Domain[] = [
  business,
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
];
