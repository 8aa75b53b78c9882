import type { Service } from '../../../service';

/** What an answer written by the service's assistant takes; nothing where nobody is looking on. */
export const takeTime = (service: Service, milliseconds: number): Promise<void> =>
  new Promise((resolve) => (service.lively ? service.later(milliseconds, resolve) : resolve()));
