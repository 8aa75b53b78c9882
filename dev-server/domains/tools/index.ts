import type { Domain } from '../../service';

export const toolDomains: Domain[] = [];
