import type { TextStyle } from 'react-native';

/**
 * The browser would align a text by its own letters: a Latin name to the left, also on a Hebrew screen.
 * The page's layout direction gives the side. A word that is longer than its place breaks, as on the phone.
 */
export const textStart = { textAlign: 'var(--text-start)', overflowWrap: 'anywhere' } as object as TextStyle;

/** The browser would take the direction of a text from such a name, though the name is set apart. */
export const aroundNames = { direction: 'inherit' } as object as TextStyle;

/** Where a text stands at the side at which it ends, the browser puts the "…" of its last line partly outside. */
export const severalLines = { overflowX: 'visible', overflowY: 'clip' } as object as TextStyle;

/**
 * Where something stands close beside such a text, its lines begin at the side of its own letters instead. The toolkit
 * would take "start" for the page's side.
 */
export const wordsStart = { textAlign: 'initial' } as object as TextStyle;
