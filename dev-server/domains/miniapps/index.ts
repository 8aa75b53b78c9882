import type { Domain } from '../../service';

export const miniAppDomains: Domain[] = [];
