/*
 * Lists the domains for chat, with messages before media.
 */
import type { Domain } from '../../service';
import { media } from './media';
import { messages } from './messages';

export const chatDomains: Domain[] = [messages, media];
