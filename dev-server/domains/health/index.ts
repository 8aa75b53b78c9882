import type { Domain } from '../../service';

export const healthDomains: Domain[] = [];
