/*
 * Gathers the domains of the mini-apps, such as transit and shabbat, in one list.
 */
import type { Domain } from '../../service';
import { assistant } from './assistant';
import { shabbat } from './shabbat';
import { transit } from './transit/transit';
import { translation } from './translation';

export const miniAppDomains: Domain[] = [transit, assistant, translation, shabbat];
