import type { TextStyle } from 'react-native';

/** The phone lets every text begin where reading does. */
export const textStart: TextStyle | undefined = undefined;

/** For a text that may be cut after several lines. */
export const severalLines: TextStyle | undefined = undefined;
