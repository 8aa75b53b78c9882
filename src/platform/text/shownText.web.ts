import { useLayoutEffect } from 'react';
import type { TextInput } from 'react-native';
import type { UseShownText } from './shownText.types';

function show(field: TextInput | null, text: string): void {
  const node = field as unknown as HTMLTextAreaElement | null;
  // Setting the same text again would move the cursor.
  if (node && node.value !== text) node.value = text;
}

/** A browser's field holds its text itself, so a letter draws nothing again. */
export const useShownText: UseShownText = (field, subscribe, read) => {
  useLayoutEffect(() => {
    const follow = () => show(field.current, read());
    follow();
    return subscribe(follow);
  }, [field, subscribe, read]);
  return {};
};
