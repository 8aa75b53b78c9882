import { createContext, use, useEffect, useState } from 'react';
import { numberOf } from '@/core/api/unchecked';
import { createLastSeen } from '../lastSeen';

const seenPlaces = createLastSeen<number, string>('places', 600, numberOf);

interface Surroundings {
  account: number | undefined;
  /** This conversation, and what it is like: what the phone has seen in another one of the kind is likely here, too. */
  here: string;
  kind: string;
}

const SurroundingsContext = createContext<Surroundings>({ account: undefined, here: '', kind: '' });

export const SurroundingsProvider = SurroundingsContext.Provider;

/** How much stood at a place around the messages the last time, here or else in the last conversation of this kind. */
export function useLastPlace(name: string): number | undefined {
  const { account, here, kind } = use(SurroundingsContext);
  const [before] = useState(() => {
    const seen = seenPlaces.of(account);
    return seen.get(`${here} ${name}`) ?? seen.get(`${kind} ${name}`);
  });
  return before;
}

/**
 * How much stands at a place around the messages. Until that is known, what stood there the last time keeps its room
 * free, so that nothing moves when it comes.
 */
export function usePlace(name: string, taken: number | undefined): number | undefined {
  const { account, here, kind } = use(SurroundingsContext);
  const before = useLastPlace(name);
  useEffect(() => {
    if (taken === undefined || account === undefined) return;
    seenPlaces.put(account, [here, kind].map((where) => [`${where} ${name}`, taken]));
  }, [account, here, kind, name, taken]);
  return taken ?? before;
}
