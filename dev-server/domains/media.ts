import type { Service } from '../service';

export function media(_service: Service): void {}
