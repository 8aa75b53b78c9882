/*
 * Repeats a list of looks with the browser's own animation. One effect starts it, a second one
 * pauses or resumes it.
 */
import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { Repeating as RepeatingView } from './Repeating.types';

export const Repeating: RepeatingView = ({ looks, ms, easing = 'linear', isResting, ...view }) => {
  const place = useRef<View>(null);
  const movement = useRef<Animation>(null);

  // Starts from the first look again whenever `looks` is another array, so callers should keep the
  // same one between renders.
  useLayoutEffect(() => {
    const frames = looks.map(({ turn = 0, scale = 1, opacity = 1 }) => ({
      opacity,
      transform: `rotate(${turn}deg) scale(${scale})`,
      easing,
    }));
    const started = (place.current as unknown as HTMLElement).animate(frames, { duration: ms, iterations: Infinity });
    movement.current = started;
    return () => started.cancel();
  }, [looks, ms, easing]);

  // A fresh animation runs at once, so this stands after the effect that starts it and shares its
  // dependencies.
  useLayoutEffect(() => {
    if (isResting || matchMedia('(prefers-reduced-motion: reduce)').matches) movement.current?.pause();
    else movement.current?.play();
  }, [isResting, looks, ms, easing]);

  return <View {...view} ref={place} />;
};
