/*
 * Offers the wallet domain as a list of one.
 */
import type { Domain } from '../../service';
import { wallet } from './wallet';

export const walletDomains: Domain[] = [wallet];
