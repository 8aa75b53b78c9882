import type { Domain } from '../../service';
import { compatibility } from './compatibility';

export const datingDomains: Domain[] = [compatibility];
