import type { ConversationType } from '@/core/api/records/chat';
import type { Kept } from '@/core/kept';

/** One value for each account and each place of a kind. */
export type KeptFor<Value, Kind extends string = ConversationType> = (userId: number, kind: Kind, id: number) => Value;

/** What one account has in the app's files under one name; nothing more goes there once the account has left. */
interface KeptValue {
  read: <Value>(adopt: (value: unknown) => Value | undefined) => Value | undefined;
  /** Undefined takes it away. */
  write: (value: unknown) => void;
}

export type KeptAs = (name: string) => KeptValue;

/** Makes each value when it is first asked for, and keeps it while the app runs and the account stays on the phone. */
export function keepEach<Value, Kind extends string = ConversationType>(
  kept: Pick<Kept, 'read' | 'write' | 'onForget'>,
  make: (keptAs: KeptAs, ...place: Parameters<KeptFor<Value, Kind>>) => Value,
): KeptFor<Value, Kind> {
  const accounts = new Map<number, Map<string, Value>>();
  kept.onForget((userId) => accounts.delete(userId));

  return (userId, kind, id) => {
    const values = accounts.get(userId) ?? new Map<string, Value>();
    accounts.set(userId, values);
    const key = `${kind} ${id}`;
    const account = userId || undefined;
    const keptAs: KeptAs = (name) => ({
      read: (adopt) => kept.read(account, name, adopt),
      write(value) {
        if (accounts.get(userId) === values) kept.write(account, name, value);
      },
    });
    const value = values.get(key) ?? make(keptAs, userId, kind, id);
    values.set(key, value);
    return value;
  };
}
