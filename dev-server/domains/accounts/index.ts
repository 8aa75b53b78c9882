/*
 * Lists the account domains: ordinary accounts first, then those of companies.
 */
import type { Domain } from '../../service';
import { accounts } from './accounts';
import { proAccounts } from './proAccounts';

export const accountDomains: Domain[] = [accounts, proAccounts];
