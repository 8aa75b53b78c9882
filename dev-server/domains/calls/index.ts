import type { Domain } from '../../service';

export const callDomains: Domain[] = [];
