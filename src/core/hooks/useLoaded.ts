import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { type Asker, useAsk } from '@/core/auth/useAsk';
import { useAuth } from '@/core/auth/useAuth';
import { onReturn } from '@/core/realtime/returns';
import { createListeners } from '@/core/store';
import { createHeldAnswer, type HeldAnswer, type HeldState } from './heldAnswer';

export interface Loaded<Answer> extends HeldState<Answer> {
  reload: () => Promise<void>;
  /** Asks beside what is held, and hears of a failure. */
  read: (token: string) => Promise<Answer>;
  change: HeldAnswer<Answer>['change'];
  attempt: HeldAnswer<Answer>['attempt'];
}

interface LoadOptions {
  /** Whose token the request takes: the person's, or the company's session. */
  as?: Asker;
  /** Off for what is read once and not again each time the screen comes back into view. */
  onFocus?: boolean;
  /** Read again when the user or the line returns, and when an answer got lost; as `onFocus` where it isn't given, never with `onCall`. */
  afterBreaks?: boolean;
  /** Asks only when `reload` is called: for a screen that decides itself when and what for. */
  onCall?: boolean;
  /** Asks again without `isLoading`: for what is read often, and shown as it is known meanwhile. */
  isQuiet?: boolean;
  /** Holds the answer while the app runs, so that the screen opens with what it showed last. */
  staysHeld?: boolean;
  /** When this changes it is read again, and what is held stays until then: the answer depends on it in part. */
  since?: string;
}

const heldAnswers = new Map<string, HeldAnswer<unknown>>();
/** A room asks some ten questions. Of those that no screen shows, the answer opened least recently leaves first. */
const MOST_HELD = 200;

/** After something held couldn't be drawn: the next who asks gets a new answer. */
export const forgetAnswers = (): void => heldAnswers.clear();

function answerFor<Answer>(key: string, staysHeld: boolean): HeldAnswer<Answer> {
  if (!staysHeld) return createHeldAnswer<Answer>();
  const answer = heldAnswers.get(key) ?? (createHeldAnswer<Answer>() as HeldAnswer<unknown>);
  heldAnswers.delete(key);
  heldAnswers.set(key, answer);
  if (heldAnswers.size > MOST_HELD) {
    const [oldest] = [...heldAnswers].find(([, one]) => one !== answer && !one.isWatched()) ?? [];
    if (oldest !== undefined) heldAnswers.delete(oldest);
  }
  return answer as HeldAnswer<Answer>;
}

const inView = createListeners();

/**
 * Reads again, without a word, what the open screen shows. Much may have happened while the user or the line was away,
 * and what was sent may have arrived though its answer got lost.
 */
export const renewWhatIsInView = inView.tell;
onReturn(renewWhatIsInView);
/** For a screen in view that reads in a way of its own. */
export const onRenewal = inView.subscribe;

/**
 * What the service answers to a question, for as long as that question stands. The question names all that the answer
 * depends on (`['invoices', filter, page]`); null asks nothing. It belongs to the account: another account begins
 * empty, a renewed token changes nothing.
 */
export function useLoaded<Answer>(
  question: readonly unknown[] | null,
  load: (token: string) => Promise<Answer>,
  options: LoadOptions = {},
): Loaded<Answer> {
  const { as = 'user', onFocus = true, afterBreaks = onFocus } = options;
  const { onCall = false, isQuiet = false, staysHeld = false, since } = options;
  const { user, token, businessAdminToken } = useAuth();
  const ask = useAsk(as);
  const key = question && JSON.stringify([user?.id, as, ...question]);

  const [held, setHeld] = useState(() => ({ key, answer: answerFor<Answer>(key ?? '', staysHeld && key !== null) }));
  let { answer } = held;
  if (held.key !== key) {
    answer = answerFor<Answer>(key ?? '', staysHeld && key !== null);
    setHeld({ key, answer });
  }
  const state = useSyncExternalStore(answer.subscribe, answer.getState);

  async function reload(): Promise<void> {
    if (!token || key === null) return;
    await answer.load(() => ask(load), isQuiet);
  }

  const isFocused = useIsFocused();
  const isSignedIn = Boolean(token);
  const read = useEffectEvent(() => {
    if (onFocus || answer.getState().data === undefined) void reload();
  });
  useEffect(() => {
    if (isFocused && isSignedIn && key !== null && !onCall) read();
  }, [isFocused, isSignedIn, key, onCall, since]);

  const renew = useEffectEvent(() => {
    if (afterBreaks || answer.getState().data === undefined) void answer.load(() => ask(load), true, true);
  });
  const isRenewed = !onCall || options.afterBreaks === true;
  useEffect(() => {
    if (isFocused && isSignedIn && key !== null && isRenewed) return inView.subscribe(() => renew());
  }, [isFocused, isSignedIn, key, isRenewed]);

  const hasSession = as === 'business' && businessAdminToken !== null;
  const readAfterFailure = useEffectEvent(() => {
    const { failure, isLoading } = answer.getState();
    if (failure && !isLoading && isFocused) void reload();
  });
  useEffect(() => {
    if (hasSession) readAfterFailure();
  }, [hasSession]);

  return { ...state, reload, read: load, change: answer.change, attempt: answer.attempt };
}
