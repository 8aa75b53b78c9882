import type { Domain } from '../../service';
import { operator } from './operator';
import { pages } from './pages';

export const generalDomains: Domain[] = [operator, pages];
