import type { Domain } from '../../service';
import { blocks } from './blocks';

export const peopleDomains: Domain[] = [blocks];
