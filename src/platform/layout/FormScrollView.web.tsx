import { ScrollView } from 'react-native';
import type { FormScrollViewProps, ScrollIntoView } from './FormScrollView.types';

const scrollIntoView: ScrollIntoView = (view) => {
  const element = view as unknown as HTMLElement;
  element.style.scrollMargin = '16px';
  element.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
};

export const useScrollIntoView = (): ScrollIntoView => scrollIntoView;

/** The browser brings the focused field into view by itself. */
export function FormScrollView({ bottomOffset: _bottomOffset, ...props }: FormScrollViewProps) {
  return <ScrollView keyboardShouldPersistTaps="handled" {...props} />;
}
