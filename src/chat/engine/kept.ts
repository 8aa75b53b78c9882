import type { ConversationType } from '@/core/api/records/chat';

/** What an account has in a place: a conversation, or the comments under a message. */
export type KeptFor<Value> = (userId: number, kind: ConversationType | 'comments', id: number) => Value;

/** Makes one value for each account and place when it is first asked for, and keeps it while the app runs. */
export function keepEach<Value>(make: (...place: Parameters<KeptFor<Value>>) => Value): KeptFor<Value> {
  const values = new Map<string, Value>();
  return (...place) => {
    const key = place.join(' ');
    if (!values.has(key)) values.set(key, make(...place));
    return values.get(key)!;
  };
}
