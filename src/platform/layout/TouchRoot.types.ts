import type { ReactNode } from 'react';

/**
 * What gestures and the keyboard need around the whole app. Some people press everything twice: the second press counts
 * only where it hits the same thing again, and never what the first one has brought under the finger or uncovered there.
 * A button that becomes another one in its place needs a `key` of its own for that.
 */
export interface TouchRootProps {
  children: ReactNode;
}
