/*
 * Draws each tile as an image of its own and turns them all through one animated value. A timer
 * moves that value on in small steps and sets it directly, so React renders nothing for a step.
 */
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated } from 'react-native';
import type { TurningTiles as Tiles } from './TurningTiles.types';

/** So faint and slow a turn looks steady at this rate. At the screen's own, a hundred pictures would drain the battery. */
const STEP_MS = 100;

/** One value turns all pictures. */
export const TurningTiles: Tiles = ({ ref, picture, pictureSize, opacity, tiles, turnMs, isTurning }) => {
  // Made once, so that the images stay tied to the same value through later renders.
  const [{ turn, rotate }] = useState(() => {
    const turn = new Animated.Value(0, { useNativeDriver: true });
    return { turn, rotate: turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] }) };
  });
  const restsUntil = useRef(0);
  useImperativeHandle(ref, () => ({ rest: (ms) => (restsUntil.current = Date.now() + ms) }), []);

  // Outlives the timer: after a stop the pictures go on from where they stood.
  const turned = useRef(0);
  useEffect(() => {
    if (!isTurning) return;
    const timer = setInterval(() => {
      if (Date.now() < restsUntil.current) return;
      // With a turn of 60000 ms, a step adds 100 / 60000, about 0.0017. The remainder keeps the
      // value below 1, where 360° looks like 0° again.
      turned.current = (turned.current + STEP_MS / turnMs) % 1;
      turn.setValue(turned.current);
    }, STEP_MS);
    return () => clearInterval(timer);
  }, [isTurning, turnMs, turn]);

  return tiles.map(({ x, y, angle }, index) => (
    <Animated.Image
      key={index}
      source={picture}
      style={{
        position: 'absolute',
        left: x - pictureSize / 2,
        top: y - pictureSize / 2,
        width: pictureSize,
        height: pictureSize,
        opacity,
        transform: [{ rotate: `${angle}deg` }, { rotate }],
      }}
    />
  ));
};
