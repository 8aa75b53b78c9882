import { useImperativeHandle, useState } from 'react';
import { Animated } from 'react-native';
import type { TurningTiles as Tiles } from './TurningTiles.types';

/** One value turns all pictures, without the app's own thread. */
export const TurningTiles: Tiles = ({ ref, picture, pictureSize, opacity, tiles }) => {
  const [{ turn, rotate }] = useState(() => {
    const turn = new Animated.Value(0, { useNativeDriver: true });
    return { turn, rotate: turn.interpolate({ inputRange: [0, 360], outputRange: ['0deg', '360deg'] }) };
  });
  useImperativeHandle(ref, () => ({ turnTo: (degrees) => turn.setValue(degrees) }), [turn]);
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
