import { createContext, startTransition, use, useEffect, useState, type ReactNode } from 'react';
import { numberOf } from '@/core/api/unchecked';
import { createLastSeen } from '../lastSeen';

const seenPlaces = createLastSeen<number, string>('places', 600, numberOf);

interface Conversation {
  account: number | undefined;
  /** This conversation, and what it is like: what the phone has seen in another one of the kind is likely here, too. */
  here: string;
  kind: string;
}

interface Surroundings extends Conversation {
  /** The messages are drawn, or there are none to be had now: everything else may come. */
  isSettled: boolean;
  /** Before that, too, where the phone has never seen how much room things take, so that the messages wait for them. */
  mayLoad: boolean;
  settle: () => void;
}

const SurroundingsContext = createContext<Surroundings>({
  account: undefined,
  here: '',
  kind: '',
  isSettled: true,
  mayLoad: true,
  settle: () => {},
});

export const useSurroundings = () => use(SurroundingsContext);

/** How much stood at a place the last time, here or else in the last conversation of this kind. */
function lastPlace({ account, here, kind }: Conversation, name: string): number | undefined {
  const seen = seenPlaces.of(account);
  return seen.get(`${here} ${name}`) ?? seen.get(`${kind} ${name}`);
}

/** Around a conversation whose surroundings give way to its messages. */
export function SurroundingsProvider({ children, ...conversation }: Conversation & { children: ReactNode }) {
  const [isNew] = useState(() => lastPlace(conversation, 'rail') === undefined);
  const [isSettled, setIsSettled] = useState(false);
  const [settle] = useState(() => () => startTransition(() => setIsSettled(true)));
  const value = { ...conversation, isSettled, mayLoad: isSettled || isNew, settle };
  return <SurroundingsContext value={value}>{children}</SurroundingsContext>;
}

/** Whether the phone had never seen a place in this very conversation when it was opened. */
export function useIsUnseen(name: string): boolean {
  const { account, here } = useSurroundings();
  const [isUnseen] = useState(() => !seenPlaces.of(account).has(`${here} ${name}`));
  return isUnseen;
}

/**
 * How much stands at a place around the messages. Until that is known, what stood there the last time keeps its room
 * free, so that nothing moves when it comes.
 */
export function usePlace(name: string, taken: number | undefined): number | undefined {
  const surroundings = useSurroundings();
  const { account, here, kind } = surroundings;
  const [before] = useState(() => lastPlace(surroundings, name));
  useEffect(() => {
    if (taken === undefined || account === undefined) return;
    seenPlaces.put(account, [here, kind].map((where) => [`${where} ${name}`, taken]));
  }, [account, here, kind, name, taken]);
  return taken ?? before;
}
