import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { appForeground } from '@/platform/phone/appState';
import { TurningTiles } from '@/platform/motion/TurningTiles';
import type { TurningTilesHandle } from '@/platform/motion/TurningTiles.types';
import picture from '../../../assets/watermark.png';
import { isStillnessAsked } from './stillness';

const CELL = 56;
const PICTURE = 40;
const TURN_MS = 12_000;
/** So faint and slow a turn looks steady at this rate, which leaves the processor to the messages. */
const STEP_MS = 100;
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
  const isFocused = useIsFocused();
  const shown = useRef<TurningTilesHandle>(null);
  const isTurning = chatBackgroundStyle === 'animated' && isFocused;

  const degrees = useRef(0);
  useEffect(() => {
    if (!isTurning) return;
    const timer = setInterval(() => {
      if (isStillnessAsked() || !appForeground.isInForeground()) return;
      degrees.current = (degrees.current + (360 * STEP_MS) / TURN_MS) % 360;
      shown.current?.turnTo(degrees.current);
    }, STEP_MS);
    return () => clearInterval(timer);
  }, [isTurning]);

  if (chatBackgroundStyle === 'none') return null;
  return (
    <View aria-hidden style={styles.layer}>
      <TurningTiles ref={shown} picture={picture} pictureSize={PICTURE} opacity={0.06} tiles={tiles} />
    </View>
  );
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' } });
