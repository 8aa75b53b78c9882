import { useEffect, useRef } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import { useInFront } from '@/core/hooks/useInFront';
import { useTheme } from '@/core/theme/useTheme';
import { TurningTiles } from '@/platform/motion/TurningTiles';
import type { TurningTilesHandle } from '@/platform/motion/TurningTiles.types';
import picture from '../../../assets/watermark.png';
import { onStillness } from './stillness';

const CELL = 56;
const PICTURE = 40;
const TURN_MS = 12_000;
const ANGLES = [
  12, -18, 25, -8, 30, -22, 5, -30, 16, 9, -14, 20, -25, 3, 27, -11, 18, -20, 8, -16, 24, -5, 13, -28, 21, -9, 17, -23,
  6, -15, 29, -3, 19, -12, 26, -7,
];

const screen = Dimensions.get('window');
const columns = Math.ceil(screen.width / CELL);
const tiles = Array.from({ length: columns * Math.ceil(screen.height / CELL) }, (_, index) => ({
  x: ((index % columns) + 0.5) * CELL,
  y: (Math.floor(index / columns) + 0.5) * CELL,
  angle: ANGLES[index % ANGLES.length]!,
}));

/** Small pictures scattered faintly behind the messages. */
export function ChatWatermark() {
  const { chatBackgroundStyle } = useTheme();
  const isInFront = useInFront();
  const shown = useRef<TurningTilesHandle>(null);
  useEffect(() => onStillness((ms) => shown.current?.rest(ms)), []);

  if (chatBackgroundStyle === 'none') return null;
  return (
    <View aria-hidden style={styles.layer}>
      <TurningTiles
        ref={shown}
        picture={picture}
        pictureSize={PICTURE}
        opacity={0.06}
        tiles={tiles}
        turnMs={TURN_MS}
        isTurning={chatBackgroundStyle === 'animated' && isInFront}
      />
    </View>
  );
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' } });
