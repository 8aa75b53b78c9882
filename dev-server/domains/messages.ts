import type { Service } from '../service';

export function messages(_service: Service): void {}
