import { useState, type SetStateAction } from 'react';
import { useAuth } from '@/core/auth/useAuth';

const kept = new Map<string, unknown>();

/**
 * State for what somebody has typed and not sent: it is there again when they come back to its place, while the app
 * runs. Each account has its own. It can also be changed after its screen has gone, by an answer that came late.
 */
export function useKept<Value>(place: string, first: Value): [Value, (next: SetStateAction<Value>) => void] {
  const key = `${useAuth().user?.id}:${place}`;
  const read = () => (kept.has(key) ? (kept.get(key) as Value) : first);
  const [value, setValue] = useState(read);
  return [
    value,
    (next) => {
      const changed = typeof next === 'function' ? (next as (now: Value) => Value)(read()) : next;
      kept.set(key, changed);
      setValue(() => changed);
    },
  ];
}
