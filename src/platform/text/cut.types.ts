import type { TextProps } from 'react-native';

/** For a text that may be too long for its lines: what it begins with stays, whichever way it and the page run. */
export type Cut = (text: TextProps) => TextProps;
