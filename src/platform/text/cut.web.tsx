import { StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
import type { Cut } from './cut.types';

/** A sentence that ends with a name set apart from it. */
const ENDS_WITH_NAME = /^([^]+)\u2068([^\u2068\u2069]+)\u2069$/;

const wordsOf = (children: TextProps['children']): string | undefined => {
  const parts: unknown[] = Array.isArray(children) ? children : [children];
  return parts.every((part) => typeof part === 'string' || typeof part === 'number') ? parts.join('') : undefined;
};

/**
 * A browser cuts a line at the side where the line ends, which is the beginning of a name that runs the other way; and
 * where lines stand at the side at which they end, it puts the "…" of the last one outside. So what runs its own way
 * has a box of its own.
 */
export const cut: Cut = (text) => {
  const { numberOfLines, children, style, ...rest } = text;
  const isCentred = StyleSheet.flatten(style)?.textAlign === 'center';
  if (!numberOfLines || (isCentred && numberOfLines === 1)) return text;
  if (numberOfLines > 1) {
    const words = (
      <Text {...ownDirection} numberOfLines={numberOfLines} style={[styles.lines, isCentred && styles.centred]}>
        {children}
      </Text>
    );
    return { ...rest, style, children: words };
  }
  const [, before, name] = ENDS_WITH_NAME.exec(wordsOf(children) ?? '') ?? [];
  if (!before) return text;
  return {
    ...rest,
    style: [style, line],
    children: [
      <Text key="before" numberOfLines={1} style={styles.before}>
        {before}
      </Text>,
      <Text key="name" {...ownDirection} numberOfLines={1} style={styles.name}>
        {name}
      </Text>,
    ],
  };
};

/** The toolkit takes no direction in a style sheet, and complains. */
const line = { display: 'flex', direction: 'inherit' } as object as TextStyle;
const ownDirection = { dir: 'auto' } as TextProps;

const styles = StyleSheet.create({
  lines: {
    display: '-webkit-inline-box',
    maxWidth: '100%',
    // The box is no wider for a long word.
    overflowWrap: 'anywhere',
    verticalAlign: 'top',
    textAlign: 'initial',
  } as object as TextStyle,
  // The "…" comes after a line that is centred already, and needs room beside it.
  centred: { textAlign: 'center', maxWidth: 'calc(100% + 1em)', marginHorizontal: '-0.5em', paddingHorizontal: '1em' } as object as TextStyle,
  before: { flexShrink: 0, maxWidth: '75%', whiteSpace: 'pre' } as object as TextStyle,
  name: { minWidth: 0 },
});
