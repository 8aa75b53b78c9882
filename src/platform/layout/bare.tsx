import { useRef } from 'react';
import { Pressable, Text, View } from 'react-native';
import type {
  BareTextButtonProps,
  BareTextProps,
  BareTouchProps,
  BareViewProps,
  HeldByItself,
  HoldAreaProps,
} from './bare.types';

export const BareView = (props: BareViewProps) => <View {...props} />;

export const bareText = (props: BareTextProps) => <Text {...props} />;

export const BareTouch = ({ onPress, ...view }: BareTouchProps) => (
  <Pressable aria-hidden tabIndex={-1} hitSlop={8} onPress={onPress} {...view} />
);

/** Small to read, large enough to hit. */
export function bareTextButton({ isSelected, isOneLine, onPress, ...text }: BareTextButtonProps) {
  if (isOneLine) return <Text accessibilityRole="button" numberOfLines={1} onPress={onPress} {...text} />;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityState={isSelected === undefined ? undefined : { selected: isSelected }}
      hitSlop={{ top: 8, bottom: 8, left: 3, right: 3 }}
      onPress={onPress}
    >
      <Text {...text} />
    </Pressable>
  );
}

/** Answers to a finger that rests anywhere on it. A screen reader says by itself what stands there. */
export function HoldArea({ owner, onLongPress, after, style, children }: HoldAreaProps) {
  // A list that runs past may show another item here before the finger has rested long enough.
  const held = useRef(onLongPress);
  return (
    <Pressable
      style={style}
      accessible={onLongPress !== undefined}
      accessibilityHint={owner}
      tabIndex={onLongPress ? 0 : -1}
      accessibilityActions={onLongPress && [{ name: 'longpress' }]}
      onAccessibilityAction={onLongPress}
      android_disableSound
      onPressIn={() => void (held.current = onLongPress)}
      onLongPress={onLongPress && (() => held.current?.())}
      delayLongPress={after}
      // Keys and screen readers press without a finger; one that only taps opens nothing.
      onPress={({ nativeEvent }) => {
        if (!('touches' in (nativeEvent ?? {}))) onLongPress?.();
      }}
    >
      {children}
    </Pressable>
  );
}

/** Only the innermost pressable feels a finger. */
export const heldByItself: HeldByItself = (onLongPress) => ({ onLongPress });
