import type { ScrollViewProps } from 'react-native';

export interface FormScrollViewProps extends ScrollViewProps {
  /** How far above the keyboard the focused field is brought. */
  bottomOffset?: number;
}
