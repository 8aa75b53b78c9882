/*
 * Gathers the notification routes into a list of domains.
 */
import type { Domain } from '../../service';
import { notifications } from './notifications';

export const notificationDomains: Domain[] = [notifications];
