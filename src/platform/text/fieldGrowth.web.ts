import type { TextStyle } from 'react-native';

/** Browsers keep a field of several lines at its first height unless told otherwise. */
export const growWithText = { fieldSizing: 'content' } as TextStyle;
