import type { KeyboardHabits } from './keyboardHabits.types';

/** A press counts while the keyboard is open. */
export const keyboardHabits: KeyboardHabits = (dismissMode) => ({
  keyboardShouldPersistTaps: 'handled',
  keyboardDismissMode: dismissMode,
});
