/*
 * Gathers the coaching domains from their modules into one list, in a fixed order.
 */
import type { Domain } from '../../service';
import { applications } from './applications';
import { coaches } from './coaches';
import { conversation } from './conversation';
import { followUp } from './followUp';

export const coachingDomains: Domain[] = [coaches, followUp, conversation, applications];
