/*
 * Gathers the agenda, conference, writing, chatbot, analytics and catalogue domains in one list.
 */
import type { Domain } from '../../service';
import { agenda } from './agenda';
import { analytics } from './analytics';
import { catalogue } from './catalogue';
import { chatbot } from './chatbot';
import { conferences } from './conferences';
import { writing } from './writing';

export const toolDomains: Domain[] = [agenda, conferences, writing, chatbot, analytics, catalogue];
