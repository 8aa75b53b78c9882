import type { Domain } from '../../service';
import { transit } from './transit/transit';

export const miniAppDomains: Domain[] = [transit];
