import { createContext, use, useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import type { ChatMessage } from '@/core/api/records/chat';
import { createStore } from '@/core/store';
import type { ChatPeople } from '../useChatPeople';
import { useSurroundings } from './places';
import { useContentAhead } from './useContentAhead';

/** Longer than that nobody waits for names, translations and what stands around the messages. */
const WAIT_MS = 700;
/** On a line as slow as that, whatever else there is no longer gives way to the messages. */
const SLOW_LINE_MS = 2500;

const AwaitContext = createContext((): (() => void) => () => {});

export const AwaitProvider = AwaitContext.Provider;

/** While this is true, a conversation opened just now keeps its messages back: what is to come would move them. */
export function useAwaited(isAwaited: boolean): void {
  const begin = use(AwaitContext);
  useLayoutEffect(() => (isAwaited ? begin() : undefined), [isAwaited, begin]);
}

/** Many things are awaited at once, and only the last of them matters. */
function createAwaited() {
  const store = createStore({ isAnyAwaited: false });
  let awaited = 0;
  const change = (by: number) => {
    awaited += by;
    store.set({ isAnyAwaited: awaited > 0 });
  };
  const begin = () => {
    change(1);
    return () => change(-1);
  };
  return { store, begin };
}

interface Opening {
  hasHistory: boolean;
  isLoadingHistory: boolean;
  messages: readonly ChatMessage[];
  people: ChatPeople;
  isAwaited: boolean;
}

/** Whether the messages can be drawn, so that they stand still from then on, and whether all else may come. */
export function useFirstPicture({ hasHistory, isLoadingHistory, messages, people, isAwaited }: Opening) {
  const [isDrawn, setIsDrawn] = useState(false);
  const [{ store, begin }] = useState(createAwaited);
  const { isAnyAwaited } = useSyncExternalStore(store.subscribe, store.get, store.get);

  const lacksContent = useContentAhead(isDrawn ? [] : messages, people);
  // What the user writes before the others' messages are there shows at once.
  const isReady = hasHistory ? !lacksContent && !isAwaited && !isAnyAwaited : messages.length > 0;
  if (isReady && !isDrawn) setIsDrawn(true);
  useEffect(() => {
    if (!hasHistory) return;
    const timer = setTimeout(() => setIsDrawn(true), WAIT_MS);
    return () => clearTimeout(timer);
  }, [hasHistory]);
  const mayDraw = isDrawn || isReady;
  // Where there are no messages to be had now, the rest doesn't wait for them.
  const [isSettled, setIsSettled] = useState(false);
  if (!isSettled && (mayDraw || !(hasHistory || isLoadingHistory))) setIsSettled(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsSettled(true), SLOW_LINE_MS);
    return () => clearTimeout(timer);
  }, []);
  const { settle } = useSurroundings();
  useEffect(() => {
    if (isSettled) settle();
  }, [isSettled, settle]);
  return { mayDraw, isSettled, begin };
}
