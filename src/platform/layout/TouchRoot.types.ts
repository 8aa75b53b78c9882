import type { ReactNode } from 'react';

/** What gestures and the keyboard need around the whole app. */
export interface TouchRootProps {
  children: ReactNode;
}
