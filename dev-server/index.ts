/*
 * Builds a service, lets each entry of `domains` add itself, and only then starts listening, so
 * that requests find everything in place.
 */
import { domains } from './domains';
import { Service, type ServiceOptions } from './service';

export interface RunningService {
  /** Where it answers: scheme, host and port. */
  url: string;
  service: Service;
  controls: Service['controls'];
  world: Service['world'];
  close(): Promise<void>;
}

export async function startService(options: ServiceOptions = {}): Promise<RunningService> {
  const service = new Service(options);
  for (const addDomain of domains) addDomain(service);
  const url = await service.listen();
  // The arrow keeps `this` bound when `close` is called alone.
  return { url, service, controls: service.controls, world: service.world, close: () => service.close() };
}
