import type { ReactNode } from 'react';

/** The outermost view, from which everything inside takes its reading direction. */
export interface DirectionRootProps {
  rightToLeft: boolean;
  children: ReactNode;
}
