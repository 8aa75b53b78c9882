import type { Service } from './service';

/** What several domains share of one service, made when the first of them asks. */
export function perService<Value>(create: (service: Service) => Value): (service: Service) => Value {
  const known = new WeakMap<Service, { value: Value }>();
  return (service) => {
    const { value } = known.get(service) ?? { value: create(service) };
    known.set(service, { value });
    return value;
  };
}
