import type { CSSProperties, KeyboardEvent, MouseEvent } from 'react';
import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import type { BareTextButtonProps, BareTextProps, BareViewProps } from './bare.types';

/** In the browser the style sheet is also the function that turns styles into classes. */
const classesOf = StyleSheet as unknown as (
  styles: StyleProp<ViewStyle | TextStyle>[],
  options: { writingDirection: string },
) => [className: string, style?: CSSProperties];

function look(...styles: StyleProp<ViewStyle | TextStyle>[]) {
  const [className, style] = classesOf(styles, { writingDirection: document.documentElement.dir });
  return { className, style };
}

export const BareView = ({ style, children }: BareViewProps) => <div {...look(styles.view, style)}>{children}</div>;

// Each text's letters run as its own words want it.
export const BareText = ({ style, children }: BareTextProps) => (
  <div dir="auto" {...look(styles.text, style)}>
    {children}
  </div>
);

export function BareTextButton({ style, children, isSelected, onPress }: BareTextButtonProps) {
  return (
    <button
      type="button"
      dir="auto"
      aria-selected={isSelected}
      {...look(styles.text, styles.button, style)}
      onKeyDown={keepToItself}
      onClick={(event) => {
        keepToItself(event);
        onPress();
      }}
    >
      {children}
    </button>
  );
}

/** What lies around it may be pressed as well. */
const keepToItself = (event: KeyboardEvent | MouseEvent) => event.stopPropagation();

const plain = { boxSizing: 'border-box', position: 'relative', margin: 0, padding: 0 };

const styles = StyleSheet.create({
  view: {
    ...plain,
    display: 'flex',
    flexDirection: 'column',
    flexShrink: 0,
    alignItems: 'stretch',
    minWidth: 0,
    minHeight: 0,
    borderWidth: 0,
    borderStyle: 'solid',
    zIndex: 0,
  } as ViewStyle,
  text: { ...plain, fontFamily: 'System', whiteSpace: 'pre-wrap', wordWrap: 'break-word' } as TextStyle,
  button: {
    appearance: 'none',
    backgroundColor: 'transparent',
    borderWidth: 0,
    cursor: 'pointer',
    touchAction: 'manipulation',
    userSelect: 'none',
  } as TextStyle,
});
