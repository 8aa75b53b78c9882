import type { Domain } from '../../service';
import { blocks } from './blocks';
import { nearby } from './nearby';

export const peopleDomains: Domain[] = [blocks, nearby];
