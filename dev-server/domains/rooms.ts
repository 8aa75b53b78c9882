/*
 * Accepts a service and does nothing with it.
 */
import type { Service } from '../service';

export function rooms(_service: Service): void {}
