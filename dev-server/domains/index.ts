import type { Service } from '../service';
import { accounts } from './accounts';
import { media } from './media';
import { messages } from './messages';
import { proAccounts } from './proAccounts';
import { rooms } from './rooms';

/** Each adds its routes, events and seed; the order is the order of the seeds. */
export const domains: ((service: Service) => void)[] = [accounts, proAccounts, rooms, messages, media];
