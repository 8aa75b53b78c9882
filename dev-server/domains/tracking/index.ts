import type { Domain } from '../../service';

export const trackingDomains: Domain[] = [];
