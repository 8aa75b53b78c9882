import { useState, useSyncExternalStore, type SetStateAction } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { createListeners } from '@/core/store';

const kept = new Map<string, unknown>();
const { tell, subscribe } = createListeners();

/**
 * State for what somebody has typed and not sent: it is there again when they come back to its place, while the app
 * runs. Each account has its own. An answer that comes after its screen has gone changes it too, also on the screen
 * that was opened there since.
 */
export function useKept<Value>(place: string, first: Value): [Value, (next: SetStateAction<Value>) => void] {
  const key = `${useAuth().user?.id}:${place}`;
  const [initial] = useState(() => first);
  const read = () => (kept.has(key) ? (kept.get(key) as Value) : initial);
  return [
    useSyncExternalStore(subscribe, read, read),
    (next) => {
      kept.set(key, typeof next === 'function' ? (next as (now: Value) => Value)(read()) : next);
      tell();
    },
  ];
}
