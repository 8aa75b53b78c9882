import { useIsFocused } from '@react-navigation/native';
import { Dimensions, StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { TurningImage, useTurning } from '@/platform/turning';
import picture from '../../assets/watermark.png';

const CELL = 56;
const TURN_MS = 12_000;
const ANGLES = [
  12, -18, 25, -8, 30, -22, 5, -30, 16, 9, -14, 20, -25, 3, 27, -11, 18, -20, 8, -16, 24, -5, 13, -28, 21, -9, 17, -23,
  6, -15, 29, -3, 19, -12, 26, -7,
];

const screen = Dimensions.get('window');
const columns = Math.ceil(screen.width / CELL);
const cells = Array.from({ length: columns * Math.ceil(screen.height / CELL) }, (_, index) => ({
  transform: [{ rotate: `${ANGLES[index % ANGLES.length]}deg` }],
}));

/** Small pictures scattered faintly behind the messages. */
export function ChatWatermark() {
  const { chatBackgroundStyle } = useTheme();
  const isFocused = useIsFocused();
  const turning = useTurning(chatBackgroundStyle === 'animated' && isFocused, TURN_MS);
  if (chatBackgroundStyle === 'none') return null;
  return (
    <View aria-hidden pointerEvents="none" style={styles.layer}>
      <View style={styles.tiles}>
        {cells.map((angle, index) => (
          <View key={index} style={[styles.cell, angle]}>
            <TurningImage source={picture} style={[styles.picture, turning]} />
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  tiles: { width: columns * CELL, flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: CELL, height: CELL, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 40, height: 40, opacity: 0.06 },
});
