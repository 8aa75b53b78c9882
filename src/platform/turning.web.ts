/*
 * Describes a full turn as an endless CSS animation, to which the hook adds only the duration:
 * 1500 becomes '1500ms'. While nothing turns it gives no style, and the picture stands at its
 * usual angle.
 */
import type { ImageStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import type { TurningImage as Picture, UseTurning } from './turning.types';

export const TurningImage = Animated.Image as Picture;

const fullTurn: CSSAnimationProperties<ImageStyle> = {
  animationName: { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } },
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
};

/** The browser turns the pictures by itself, without a word from the app. */
export const useTurning: UseTurning = (isTurning, turnMs) =>
  isTurning ? ({ ...fullTurn, animationDuration: `${turnMs}ms` } as object as ImageStyle) : undefined;
