import type { ScrollViewProps } from 'react-native';

/** What lists of the list library do about the keyboard; the toolkit's own take these properties as they are. */
export type KeyboardHabits = (
  dismissMode?: ScrollViewProps['keyboardDismissMode'],
) => Pick<ScrollViewProps, 'keyboardShouldPersistTaps' | 'keyboardDismissMode'>;
