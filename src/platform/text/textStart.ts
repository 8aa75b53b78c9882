import type { TextStyle } from 'react-native';

/** The phone lets every text begin where reading does. */
export const textStart: TextStyle | undefined = undefined;

/** For a text with names in it that are set apart from it. */
export const aroundNames: TextStyle | undefined = undefined;
