import type { TextStyle } from 'react-native';

/** The phone lets every text begin where reading does. */
export const textStart: TextStyle | undefined = undefined;

/** For a text with names in it that are set apart from it. */
export const aroundNames: TextStyle | undefined = undefined;

/** For a text that may be cut after several lines. */
export const severalLines: TextStyle | undefined = undefined;

/** For a cut text that has something close beside it. */
export const wordsStart: TextStyle | undefined = undefined;
