import type { Domain } from '../../service';

export const coachingDomains: Domain[] = [];
