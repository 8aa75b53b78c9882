import type { GestureResponderEvent } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { KeyboardProvider } from 'react-native-keyboard-controller';
import type { TouchRootProps } from './TouchRoot.types';

/** So soon, and so near, is the second of two quick presses. */
const SOON_MS = 300;
const NEAR = 32;
/** Nobody rests longer on what they press. */
const LONG_PRESS_MS = 1000;

type Touch = Pick<GestureResponderEvent, 'target' | 'nativeEvent'>;

let pressed: Touch | null = null;
let isStray = false;
let begunAt = 0;

/** Android's own switch feels such a touch all the same, and has to be told. */
export const isStrayPress = (): boolean => isStray && performance.now() - begunAt < LONG_PRESS_MS;

/** A finger hits a button now on its words, now beside them. */
const isSameThing = ({ target: one }: Touch, { target: other }: Touch) => one.contains(other) || other.contains(one);

function isSecondPress(touch: Touch, first: Touch): boolean {
  const { timestamp, pageX, pageY } = touch.nativeEvent;
  const { timestamp: before, pageX: x, pageY: y } = first.nativeEvent;
  return timestamp - before < SOON_MS && Math.hypot(pageX - x, pageY - y) < NEAR;
}

/** Nothing below hears of such a touch. The root doesn't take it either: the phone would no longer scroll under it. */
function dropStray(touch: GestureResponderEvent): boolean {
  begunAt = performance.now();
  isStray = pressed !== null && isSecondPress(touch, pressed) && !isSameThing(touch, pressed);
  if (isStray) touch.stopPropagation();
  return false;
}

/** A touch that scrolls has no end here. */
function noteEnd({ target, nativeEvent }: GestureResponderEvent): void {
  pressed = { target: isStray ? pressed!.target : target, nativeEvent };
}

export function TouchRoot({ children }: TouchRootProps) {
  return (
    <GestureHandlerRootView style={{ flex: 1 }} onStartShouldSetResponderCapture={dropStray} onTouchEnd={noteEnd}>
      <KeyboardProvider>{children}</KeyboardProvider>
    </GestureHandlerRootView>
  );
}
