import type { KeyboardHabits } from './keyboardHabits.types';

/** The browser has its own, and the library would write these into the page. */
export const keyboardHabits: KeyboardHabits = () => ({});
