import type { Domain } from '../../service';

export const crmDomains: Domain[] = [];
