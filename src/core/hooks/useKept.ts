import { useEffect, useEffectEvent, useState, useSyncExternalStore, type SetStateAction } from 'react';
import { attempts } from '@/core/attempts';
import { useAuth } from '@/core/auth/useAuth';
import { createListeners } from '@/core/store';
import { kept } from '@/core/kept';
import { isEqual } from './keepEqual';

const { tell, subscribe } = createListeners();

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** What is nothing yet may have become anything. */
const isSameKind = (first: unknown, earlier: unknown): boolean =>
  first == null || (isRecord(first) ? isRecord(earlier) : typeof first === typeof earlier && Array.isArray(first) === Array.isArray(earlier));

/** What an earlier version of the form has kept: fields that are new or of another kind since begin as on an empty form. */
function asFormNow<Value>(first: Value, earlier: unknown): Value | undefined {
  if (!isSameKind(first, earlier)) return undefined;
  if (!isRecord(first) || !isRecord(earlier)) return earlier as Value;
  const begun = first as Record<string, unknown>;
  const fitting = Object.entries(earlier).filter(([name, value]) => isSameKind(begun[name], value));
  return { ...first, ...Object.fromEntries(fitting) };
}

/** Whether anything waits at a place, for who knows that place only later. */
export function useIsKept(): (place: string) => boolean {
  const account = useAuth().user?.id;
  return (place) => kept.read(account, place, (value) => value) !== undefined;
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
  const [initial] = useState(() => first);

  function read(): Value {
    const typed = kept.read(account, place, (earlier) => asFormNow(initial, earlier));
    return typed === undefined ? initial : typed;
  }

  return [
    useSyncExternalStore(subscribe, read, read),
    (next) => {
      const value = typeof next === 'function' ? (next as (now: Value) => Value)(read()) : next;
      const isEmptied = isEqual(value, initial);
      kept.write(account, place, isEmptied ? undefined : value, staysInMemory ? 'never' : 'soon');
      if (isEmptied) attempts.leave(account, place);
      tell();
    },
  ];
}

/** A choice beside a field: it comes back with what was typed there, and begins anew where nothing was. */
export function useKeptBeside<Value>(place: string, first: Value, isTyped: boolean): [Value, (next: Value) => void] {
  const [kept, keep] = useKept(place, first);
  const [chosen, choose] = useState(isTyped ? kept : first);
  const follow = useEffectEvent(() => keep(isTyped ? chosen : first));
  useEffect(() => follow(), [isTyped, chosen]);
  return [chosen, choose];
}
