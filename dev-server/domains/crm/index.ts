/*
 * Puts the domains of this folder into one array, contacts first, then deals, workflow, messages,
 * quotes and envelopes.
 */
import type { Domain } from '../../service';
import { contacts } from './contacts';
import { deals } from './deals';
import { envelopes } from './envelopes';
import { messages } from './messages';
import { quotes } from './quotes';
import { workflow } from './workflow';

export const crmDomains: Domain[] = [contacts, deals, workflow, messages, quotes, envelopes];
