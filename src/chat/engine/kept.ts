import type { ConversationType } from '@/core/api/records/chat';
import type { Unsent } from '@/core/unsent';

/** One value for each account and each place of a kind. */
export type KeptFor<Value, Kind extends string = ConversationType> = (userId: number, kind: Kind, id: number) => Value;

/** What one account has in the app's files under one name; nothing more goes there once the account has left. */
interface KeptValue {
  read: <Value>(adopt: (stored: unknown) => Value | undefined) => Value | undefined;
  /** Undefined takes it away. */
  write: (value: unknown) => void;
}

export type KeptValues = (name: string) => KeptValue;

/** Makes each value when it is first asked for, and keeps it while the app runs and the account stays on the phone. */
export function keepEach<Value, Kind extends string = ConversationType>(
  unsent: Pick<Unsent, 'read' | 'write' | 'onForget'>,
  make: (kept: KeptValues, ...place: Parameters<KeptFor<Value, Kind>>) => Value,
): KeptFor<Value, Kind> {
  const accounts = new Map<number, Map<string, Value>>();
  unsent.onForget((userId) => accounts.delete(userId));

  return (userId, kind, id) => {
    const values = accounts.get(userId) ?? new Map<string, Value>();
    accounts.set(userId, values);
    const key = `${kind} ${id}`;
    const account = userId || undefined;
    const keptValues: KeptValues = (name) => ({
      read: (adopt) => unsent.read(account, name, adopt),
      write(value) {
        if (accounts.get(userId) === values) unsent.write(account, name, value);
      },
    });
    const value = values.get(key) ?? make(keptValues, userId, kind, id);
    values.set(key, value);
    return value;
  };
}
