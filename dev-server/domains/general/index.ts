/*
 * Puts the operator, banners and pages domains into one array.
 */
import type { Domain } from '../../service';
import { banners } from './banners';
import { operator } from './operator';
import { pages } from './pages';

export const generalDomains: Domain[] = [operator, banners, pages];
