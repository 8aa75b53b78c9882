import { useState, useSyncExternalStore, type SetStateAction } from 'react';
import { attempts } from '@/core/attempts';
import { useAuth } from '@/core/auth/useAuth';
import { createListeners } from '@/core/store';
import { unsent } from '@/core/unsent';
import { isEqual } from './keepEqual';

const inMemory = new Map<string, unknown>();
const { tell, subscribe } = createListeners();

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** What is nothing yet may have become anything. */
const isSameKind = (first: unknown, stored: unknown): boolean =>
  first == null || (isRecord(first) ? isRecord(stored) : typeof first === typeof stored && Array.isArray(first) === Array.isArray(stored));

/** What an earlier version of the form has kept: fields that are new or of another kind since begin as on an empty form. */
function asFormNow<Value>(first: Value, stored: unknown): Value | undefined {
  if (!isSameKind(first, stored)) return undefined;
  if (!isRecord(first) || !isRecord(stored)) return stored as Value;
  const begun = first as Record<string, unknown>;
  const fitting = Object.entries(stored).filter(([name, value]) => isSameKind(begun[name], value));
  return { ...first, ...Object.fromEntries(fitting) };
}

/** Whether anything waits at a place, for who knows that place only later. */
export function useIsKept(): (place: string) => boolean {
  const account = useAuth().user?.id;
  return (place) => unsent.read(account, place, (stored) => stored) !== undefined;
}

interface KeptOptions {
  /** For passwords, identity papers and files of the system's pickers: it is gone when the app ends. */
  staysInMemory?: boolean;
}

/**
 * State for what somebody has typed and not sent: it is there again when they come back to its place, also after the
 * app has ended. Each account has its own. Set to what it was at first, it is gone. An answer that comes after its
 * screen has gone changes it too, also on the screen that was opened there since.
 */
export function useKept<Value>(
  place: string,
  first: Value,
  { staysInMemory = false }: KeptOptions = {},
): [Value, (next: SetStateAction<Value>) => void] {
  const account = useAuth().user?.id;
  const key = `${account}:${place}`;
  const [initial] = useState(() => first);

  function read(): Value {
    if (staysInMemory) return inMemory.has(key) ? (inMemory.get(key) as Value) : initial;
    const kept = unsent.read(account, place, (stored) => asFormNow(initial, stored));
    return kept === undefined ? initial : kept;
  }

  return [
    useSyncExternalStore(subscribe, read, read),
    (next) => {
      const value = typeof next === 'function' ? (next as (now: Value) => Value)(read()) : next;
      const isEmptied = isEqual(value, initial);
      if (staysInMemory) inMemory.set(key, value);
      else unsent.write(account, place, isEmptied ? undefined : value);
      if (isEmptied) attempts.leave(account, place);
      tell();
    },
  ];
}
