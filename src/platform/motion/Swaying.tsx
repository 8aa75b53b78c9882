/*
 * Sways its children with one fixed Reanimated animation, shared by every use.
 */
import type { ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import type { Swaying as SwayingView } from './Swaying.types';

const tilted = (degrees: number) => ({ transform: [{ rotate: `${degrees}deg` }] });

/**
 * Each of the three parts lasts a second: out to 8°, across to -8° and back to 0°, where the next
 * round joins without a jump.
 */
const swaying: CSSAnimationProperties<ViewStyle> = {
  animationName: { '0%': tilted(0), '33.3%': tilted(8), '66.7%': tilted(-8), '100%': tilted(0) },
  animationDuration: '3s',
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 'infinite',
};

export const Swaying: SwayingView = ({ children }) => <Animated.View style={swaying}>{children}</Animated.View>;
