import type { Domain } from '../../service';

export const walletDomains: Domain[] = [];
