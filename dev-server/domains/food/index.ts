import type { Domain } from '../../service';

export const foodDomains: Domain[] = [];
