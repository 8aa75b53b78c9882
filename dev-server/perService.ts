import type { Service } from './service';

/** What several domains share of one service, made when the first of them asks. */
export function perService<Kept>(create: (service: Service) => Kept): (service: Service) => Kept {
  const known = new WeakMap<Service, { kept: Kept }>();
  return (service) => {
    const { kept } = known.get(service) ?? { kept: create(service) };
    known.set(service, { kept });
    return kept;
  };
}
