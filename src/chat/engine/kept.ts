import type { ConversationType } from '@/core/api/records/chat';

/** One value for each account and each place of a kind. */
export type KeptFor<Value, Kind extends string = ConversationType> = (userId: number, kind: Kind, id: number) => Value;

/** Makes each value when it is first asked for, and keeps it while the app runs. */
export function keepEach<Value, Kind extends string = ConversationType>(
  make: KeptFor<Value, Kind>,
): KeptFor<Value, Kind> {
  const values = new Map<string, Value>();
  return (...place) => {
    const key = place.join(' ');
    const kept = values.get(key) ?? make(...place);
    values.set(key, kept);
    return kept;
  };
}
