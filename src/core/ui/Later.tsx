import { useDeferredValue, type ReactNode } from 'react';

/** What nobody misses in a screen's first picture: it is drawn right after it, and gives way to whatever comes in. */
export function Later({ children }: { children: ReactNode }) {
  return useDeferredValue(true, false) ? children : null;
}
