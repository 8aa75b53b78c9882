import { listOf, numberOf, textOf } from '@/core/api/unchecked';
import { isEqual } from '@/core/hooks/keepEqual';
import { kept } from '@/core/kept';

class Seen<Key, Value> extends Map<Key, Value> {
  toJSON(): [Key, Value][] {
    return [...this];
  }
}

/**
 * What an account has seen of so many people, messages or pictures, by their ids: what is opened again begins with it,
 * also after the app has ended. Who came first leaves first.
 */
export function createLastSeen<Value, Key extends number | string = number>(
  place: string,
  limit: number,
  adopt: (value: unknown) => Value | undefined,
) {
  function entryFrom(entry: unknown): [Key, Value] | undefined {
    const [id, value] = Array.isArray(entry) ? [numberOf(entry[0]) ?? textOf(entry[0]), adopt(entry[1])] : [];
    return id === undefined || value === undefined ? undefined : [id as Key, value];
  }
  const of = (account: number | undefined): Seen<Key, Value> =>
    kept.read(account, place, (entry) => new Seen(listOf(entry, entryFrom))) ?? new Seen();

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
      kept.write(account, place, seen, 'atLeisure');
    },
  };
}
