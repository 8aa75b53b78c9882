import { useSyncExternalStore } from 'react';
import { Keyboard, useWindowDimensions } from 'react-native';
import { createStore } from '@/core/store';

/** Followed all the time: whoever leaves a screen with the keyboard open is gone before it closes. */
const keyboard = createStore({ height: 0 });
Keyboard.addListener('keyboardDidShow', ({ endCoordinates: { height } }) => keyboard.set({ height }));
Keyboard.addListener('keyboardDidHide', () => keyboard.set({ height: 0 }));

/** The window's height that no keyboard covers. */
export function useFreeHeight(): number {
  const { height } = useWindowDimensions();
  return height - useSyncExternalStore(keyboard.subscribe, keyboard.get, keyboard.get).height;
}
