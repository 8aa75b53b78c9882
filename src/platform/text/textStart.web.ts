import type { TextStyle } from 'react-native';

/**
 * The browser would align a text by its own letters: a Latin name to the left, also on a Hebrew screen.
 * The page's layout direction gives the side. A word that is longer than its place breaks, as on the phone.
 */
export const textStart = { textAlign: 'var(--text-start)', overflowWrap: 'anywhere' } as object as TextStyle;

/** The browser would take the direction of a text from such a name, though the name is set apart. */
export const aroundNames = { direction: 'inherit' } as object as TextStyle;
