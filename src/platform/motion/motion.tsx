/*
 * Moves views on the UI thread with Reanimated and Gesture Handler. A motion is a shared value:
 * drags and animations write it, and the animated style of each view reads it through `look`. The
 * app's own thread is called only when a drag ends.
 */
import type { ViewStyle } from 'react-native';
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { Animate, Drag, DragRoot as Root, Motion, MovingViewProps, UseMotion } from './motion.types';

export const useMotion: UseMotion = (start) => useSharedValue(start);

export const DragRoot: Root = GestureHandlerRootView;

export const animate: Animate = (motion, ...steps) => {
  // A step with `ms` glides and slows towards its end; one without is a spring.
  const movements = steps.map((step) =>
    'ms' in step
      ? withTiming(step.to, { duration: step.ms, easing: Easing.out(Easing.cubic) })
      : withSpring(step.to, { stiffness: step.stiffness, damping: step.damping, mass: 1 }),
  );
  // At least one step is needed, as a single one is set just as it is.
  motion.set(movements.length > 1 ? withSequence(...movements) : movements[0]!);
};

export function MovingView({ motion, look, drag, style, ...view }: MovingViewProps) {
  // Runs again on the UI thread when the motion changes, which is why `look` has to be a worklet.
  // Opacity and display are set only if `look` gives them; otherwise those of the view's own style
  // hold.
  const moving = useAnimatedStyle(() => {
    const { x = 0, y = 0, scale = 1, opacity, isGone } = look ? look(motion.get()) : {};
    const style: ViewStyle = { transform: [{ translateX: x }, { translateY: y }, { scale }] };
    if (opacity !== undefined) style.opacity = opacity;
    if (isGone !== undefined) style.display = isGone ? 'none' : 'flex';
    return style;
  });
  const moved = <Animated.View {...view} style={[style, moving]} />;
  return drag ? <GestureDetector gesture={panOf(motion, drag)}>{moved}</GestureDetector> : moved;
}

function panOf(motion: Motion, { axis, isEnabled = true, startsAfter = 10, leavesScrolling, follow, onEnd }: Drag) {
  const isAcross = axis === 'x';
  const pan = Gesture.Pan().enabled(isEnabled);
  // With 10 points across, a drag begins once the finger is 10 to the left or right. If it gets 10
  // up or down first, the gesture fails and what lies around can scroll. Without
  // `leavesScrolling`, 10 points in any direction begin it.
  const reach: [number, number] = [-startsAfter, startsAfter];
  if (!leavesScrolling) pan.minDistance(startsAfter);
  else if (isAcross) pan.activeOffsetX(reach).failOffsetY(reach);
  else pan.activeOffsetY(reach).failOffsetX(reach);
  return pan
    // The chain is too long to be recognised: without the word, the finger waits for whatever the app is busy with.
    .onUpdate(({ translationX, translationY }) => {
      'worklet';
      motion.set(follow(isAcross ? translationX : translationY));
    })
    .onEnd(({ translationX, translationY, velocityX, velocityY }) => {
      'worklet';
      // `onEnd` is an ordinary function of the app, so it is called over on the app's own thread.
      scheduleOnRN(onEnd, {
        distance: isAcross ? translationX : translationY,
        speed: isAcross ? velocityX : velocityY,
        wholeMovement: Math.abs(translationX) + Math.abs(translationY),
      });
    });
}
