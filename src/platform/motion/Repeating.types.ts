import type { ComponentType } from 'react';
import type { ViewProps } from 'react-native';

interface RepeatedLook {
  /** Degrees. */
  turn?: number;
  scale?: number;
  opacity?: number;
}

interface RepeatingProps extends ViewProps {
  /** What it goes through in even steps. */
  looks: readonly RepeatedLook[];
  ms: number;
  /** How it goes from one look to the next. */
  easing?: 'linear' | 'ease-in-out';
  isResting: boolean;
}

/** Moves for ever. The platform does it by itself: the app's own code runs for no frame of it. */
export type Repeating = ComponentType<RepeatingProps>;
