/*
 * An `accounts` domain that registers no routes and leaves the service untouched.
 */
import type { Service } from '../service';

export function accounts(_service: Service): void {}
