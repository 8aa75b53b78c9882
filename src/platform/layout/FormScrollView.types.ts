import type { ScrollViewProps, View } from 'react-native';

export interface FormScrollViewProps extends ScrollViewProps {
  /** How far above the keyboard the focused field is brought. */
  bottomOffset?: number;
}

/** Moves the page no further than it takes to see the whole view; outside a form nothing moves. */
export type ScrollIntoView = (view: View) => void;
