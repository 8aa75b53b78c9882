import type { Domain } from '../../service';
import { contacts } from './contacts';
import { deals } from './deals';

export const crmDomains: Domain[] = [contacts, deals];
