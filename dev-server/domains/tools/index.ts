import type { Domain } from '../../service';
import { agenda } from './agenda';
import { conferences } from './conferences';

export const toolDomains: Domain[] = [agenda, conferences];
