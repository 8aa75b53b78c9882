type Subscribe = (listener: () => void) => () => void;

/** For what keeps its own values and only has to say that they changed. */
export function createListeners(): { tell: () => void; subscribe: Subscribe } {
  const listeners = new Set<() => void>();
  return {
    tell() {
      for (const listener of listeners) listener();
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}

export interface Store<Value extends object> {
  get: () => Value;
  /** Tells the listeners only when a field has really changed; unchanged fields keep their identity. */
  set: (fields: Partial<Value>) => void;
  subscribe: Subscribe;
}

export function createStore<Value extends object>(initial: Value): Store<Value> {
  let value = initial;
  const { tell, subscribe } = createListeners();
  return {
    get: () => value,
    set(fields) {
      if ((Object.keys(fields) as (keyof Value)[]).every((name) => fields[name] === value[name])) return;
      value = { ...value, ...fields };
      tell();
    },
    subscribe,
  };
}
