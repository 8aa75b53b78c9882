/*
 * Enter without Shift sends in a browser, and a press beside the field leaves the focus there.
 */
import type { ViewProps } from 'react-native';
import type { TextEntry } from './textEntry.types';

/**
 * Touch alone gives false, so Enter still breaks lines there.
 */
const hasKeyboard = () => matchMedia('(any-pointer: fine)').matches;

export const textEntry: TextEntry = {
  takeSendKey(event) {
    const { key, shiftKey, isComposing } = event.nativeEvent as unknown as KeyboardEvent;
    // An Enter that ends a composition only chooses a word.
    if (key !== 'Enter' || shiftKey || isComposing || !hasKeyboard()) return false;
    event.preventDefault();
    return true;
  },
  keepsFocus: { onMouseDown: (event: MouseEvent) => event.preventDefault() } as ViewProps,
};
