import type { Domain } from '../../service';
import { agenda } from './agenda';
import { chatbot } from './chatbot';
import { conferences } from './conferences';
import { writing } from './writing';

export const toolDomains: Domain[] = [agenda, conferences, writing, chatbot];
