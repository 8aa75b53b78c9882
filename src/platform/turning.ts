import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import type { Turning, TurningImage as Picture, UseTurning } from './turning.types';

export const TurningImage = Animated.Image as Picture;

/** Changes the drawn pictures alone: an animation that lays out the screen at each step would slow down all of it. */
export const useTurning: UseTurning = (isTurning, turnMs) => {
  const [{ turn, style }] = useState(() => {
    const turn = new Animated.Value(0);
    const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
    return { turn, style: { transform: [{ rotate }] } as object as Turning };
  });
  useEffect(() => {
    if (!isTurning) return;
    const oneTurn = Animated.timing(turn, {
      toValue: 1,
      duration: turnMs,
      easing: Easing.linear,
      isInteraction: false,
      useNativeDriver: true,
    });
    const turning = Animated.loop(oneTurn);
    turning.start();
    return () => turning.stop();
  }, [isTurning, turn, turnMs]);
  return isTurning ? style : undefined;
};
