import type { TextStyle } from 'react-native';

/** A field of several lines grows with its text by itself. */
export const growWithText: TextStyle = {};
