/*
 * Turns a list of looks into a CSS animation that Reanimated repeats without end. A change of
 * `isResting` only pauses or resumes it.
 */
import type { ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import type { Repeating as RepeatingView } from './Repeating.types';

export const Repeating: RepeatingView = ({ looks, ms, easing = 'linear', isResting, style, ...view }) => {
  // Three looks land at 0%, 50% and 100%. There must be at least two, as the last index is the
  // divisor.
  const animation: CSSAnimationProperties<ViewStyle> = {
    animationName: Object.fromEntries(
      looks.map(({ turn = 0, scale = 1, opacity = 1 }, index) => [
        `${(100 * index) / (looks.length - 1)}%`,
        { opacity, transform: [{ rotate: `${turn}deg` }, { scale }] },
      ]),
    ),
    animationDuration: ms,
    animationTimingFunction: easing,
    animationIterationCount: 'infinite',
    animationPlayState: isResting ? 'paused' : 'running',
  };
  return <Animated.View {...view} style={[style, animation]} />;
};
