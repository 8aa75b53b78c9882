import { useSyncExternalStore } from 'react';
import { Keyboard, useWindowDimensions } from 'react-native';

let keyboardHeight = 0;

function followKeyboard(onChange: () => void): () => void {
  const take = (height: number) => {
    keyboardHeight = height;
    onChange();
  };
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => take(endCoordinates.height)),
    Keyboard.addListener('keyboardDidHide', () => take(0)),
  ];
  return () => subscriptions.forEach((subscription) => subscription.remove());
}

/** The window's height that no keyboard covers. */
export function useFreeHeight(): number {
  const { height } = useWindowDimensions();
  return height - useSyncExternalStore(followKeyboard, () => keyboardHeight, () => 0);
}
