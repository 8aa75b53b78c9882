import type { TextEntry } from './textEntry.types';

/** The phone's Enter key breaks the line, and its buttons take no focus. */
export const textEntry: TextEntry = {
  takeSendKey: () => false,
  keepsFocus: {},
};
