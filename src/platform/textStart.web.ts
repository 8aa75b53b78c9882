import type { TextStyle } from 'react-native';

/**
 * The browser would align a text by its own letters: a Latin name to the left, also on a Hebrew screen.
 * The page's layout direction gives the side.
 */
export const textStart = { textAlign: 'var(--text-start)' } as object as TextStyle;
