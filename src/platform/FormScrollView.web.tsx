import { ScrollView } from 'react-native';
import type { FormScrollViewProps } from './FormScrollView.types';

/** The browser brings the focused field into view by itself. */
export function FormScrollView({ bottomOffset: _bottomOffset, ...props }: FormScrollViewProps) {
  return <ScrollView keyboardShouldPersistTaps="handled" {...props} />;
}
