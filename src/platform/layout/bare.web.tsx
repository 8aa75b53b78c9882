import { type CSSProperties, type KeyboardEvent, type MouseEvent, type PointerEvent, useEffect, useRef } from 'react';
import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import type {
  BareTextButtonProps,
  BareTextProps,
  BareTouchProps,
  BareViewProps,
  HeldByItself,
  HoldAreaProps,
} from './bare.types';

/** In the browser the style sheet is also the function that turns styles into classes. */
const classesOf = StyleSheet as unknown as (
  styles: StyleProp<ViewStyle | TextStyle>[],
  options: { writingDirection: string },
) => [className: string, style?: CSSProperties];

interface Look {
  className: string;
  style?: CSSProperties;
}

const looks = new Map<string, Look>();

/** Rows differ in their words and little else: what is the same is turned into classes once. */
function look(...styles: StyleProp<ViewStyle | TextStyle>[]): Look {
  const whole = StyleSheet.flatten(styles) as ViewStyle;
  const direction = document.documentElement.dir;
  const key = direction + JSON.stringify(whole);
  let known = looks.get(key);
  if (!known) {
    const [className, style] = classesOf([StyleSheet.create({ whole }).whole], { writingDirection: direction });
    looks.set(key, (known = { className, style }));
  }
  return known;
}

export const BareView = ({ style, children }: BareViewProps) => <div {...look(styles.view, style)}>{children}</div>;

// Each text's letters run as its own words want it.
export const bareText = ({ style, children }: BareTextProps) => (
  <div dir="auto" {...look(styles.text, style)}>
    {children}
  </div>
);

export const BareTouch = ({ style, children, onPress }: BareTouchProps) => (
  <div aria-hidden {...look(styles.view, styles.touch, style)} onClick={onPress}>
    {children}
  </div>
);

export function bareTextButton({ style, children, isSelected, isOneLine, onPress }: BareTextButtonProps) {
  return (
    <button
      type="button"
      dir="auto"
      aria-pressed={isSelected}
      {...look(styles.text, styles.button, isOneLine && styles.line, style)}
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

const HOLD_MS = 500;
const STEADY_POINTS = 10;

/** By the event of the finger that went down there: the area around it hears of the same one afterwards. */
const heldParts = new WeakMap<object, () => void>();

export const heldByItself: HeldByItself = (onLongPress) => ({
  onLongPress,
  onPointerDown: ({ nativeEvent }) => void heldParts.set(nativeEvent, onLongPress),
});

/**
 * A list that moves by itself, for a message that has just come in, lets the finger go on holding; the toolkit's own
 * pressable takes any scrolling for the user's.
 */
export function HoldArea({ style, children, label, owner, onLongPress, after = HOLD_MS }: HoldAreaProps) {
  const letGo = useRef<() => void>(undefined);
  useEffect(() => () => letGo.current?.(), []);

  function hold(event: PointerEvent<HTMLElement>): void {
    const { button, isPrimary, clientX, clientY, currentTarget, target, nativeEvent } = event;
    letGo.current?.();
    // What opens over the page from here is not part of it.
    if (!onLongPress || button !== 0 || !isPrimary || !currentTarget.contains(target as Node)) return;
    const end = new AbortController();
    const { signal } = end;
    const stop = () => end.abort();
    const open = heldParts.get(nativeEvent) ?? onLongPress;
    const timer = setTimeout(() => {
      stop();
      open();
    }, after);
    signal.addEventListener('abort', () => clearTimeout(timer));
    addEventListener('pointerup', stop, { signal });
    // The browser's word for a finger that scrolls.
    addEventListener('pointercancel', stop, { signal });
    addEventListener(
      'pointermove',
      (move) => {
        if (Math.hypot(move.clientX - clientX, move.clientY - clientY) > STEADY_POINTS) stop();
      },
      { signal },
    );
    letGo.current = stop;
  }

  return (
    <div
      {...look(styles.view, style)}
      {...(onLongPress && { role: 'group', tabIndex: 0, 'aria-label': owner ? `${owner} : ${label}` : label })}
      onPointerDown={hold}
      onContextMenu={onLongPress && keepMenuShut}
      onKeyDown={(event) => {
        if (event.key === 'Enter' && event.target === event.currentTarget) onLongPress?.();
      }}
      // A screen reader clicks without a pointer.
      onClick={({ detail, target, currentTarget }) => {
        if (detail === 0 && target === currentTarget) onLongPress?.();
      }}
    >
      {children}
    </div>
  );
}

/** A finger that rests would open the browser's own menu as well. */
const keepMenuShut = (event: MouseEvent) => {
  if ((event.nativeEvent as globalThis.PointerEvent).pointerType === 'touch') event.preventDefault();
};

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
  touch: { cursor: 'pointer', touchAction: 'manipulation', userSelect: 'none' } as ViewStyle,
  line: { maxWidth: '100%', overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'pre' } as TextStyle,
  button: {
    appearance: 'none',
    backgroundColor: 'transparent',
    borderWidth: 0,
    cursor: 'pointer',
    touchAction: 'manipulation',
    userSelect: 'none',
  } as TextStyle,
});
