/*
 * Lists the domains for calls, with calls before callTranslation.
 */
import type { Domain } from '../../service';
import { calls } from './calls';
import { callTranslation } from './callTranslation';

export const callDomains: Domain[] = [calls, callTranslation];
