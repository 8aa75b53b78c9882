import { listOf, numberOf, textOf } from '@/core/api/unchecked';
import { isEqual } from '@/core/hooks/keepEqual';
import { unsent } from '@/core/unsent';

class Seen<Key, Value> extends Map<Key, Value> {
  toJSON(): [Key, Value][] {
    return [...this];
  }
}

/**
 * What an account has seen of so many people, messages or pictures, by their ids: what is opened again begins with it, also after
 * the app has ended. Who came first leaves first.
 */
export function createLastSeen<Value, Key extends number | string = number>(
  place: string,
  limit: number,
  adopt: (stored: unknown) => Value | undefined,
) {
  function entryFrom(stored: unknown): [Key, Value] | undefined {
    const [id, value] = Array.isArray(stored) ? [numberOf(stored[0]) ?? textOf(stored[0]), adopt(stored[1])] : [];
    return id === undefined || value === undefined ? undefined : [id as Key, value];
  }
  const of = (account: number | undefined): Seen<Key, Value> =>
    unsent.read(account, place, (stored) => new Seen(listOf(stored, entryFrom))) ?? new Seen();

  return {
    of: (account: number | undefined): ReadonlyMap<Key, Value> => of(account),

    /** Undefined takes one away. */
    put(account: number, entries: Iterable<[Key, Value | undefined]>): void {
      const seen = of(account);
      const changed = [...entries].filter(([id, value]) => !isEqual(seen.get(id), value));
      if (changed.length === 0) return;
      for (const [id, value] of changed) {
        seen.delete(id);
        if (value !== undefined) seen.set(id, value);
      }
      for (const id of [...seen.keys()].slice(0, Math.max(0, seen.size - limit))) seen.delete(id);
      unsent.write(account, place, seen);
    },
  };
}
