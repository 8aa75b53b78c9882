import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useInFront } from '@/core/hooks/useInFront';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { animate, MovingView, useMotion } from '@/platform/motion/motion';
import { Repeating } from '@/platform/motion/Repeating';
import { Text } from './Text';

interface RoamingMascotProps {
  /** The emoji that travels with the cat. */
  accessory?: string;
  /** The user's reward points. */
  croquettesCount?: number;
  onPress?: () => void;
}

const SWAY_MS = 3000;
const swaying = [{ turn: 0 }, { turn: 8 }, { turn: -8 }, { turn: 0 }];
const jump = { to: 1, ms: 140 };
const landing = { to: 0, stiffness: 230, damping: 10 };

const look = (height: number) => {
  'worklet';
  return { y: -10 * height };
};

export function RoamingMascot({ accessory = '✈️', croquettesCount, onPress }: RoamingMascotProps) {
  const { colors } = useTheme();
  const isInFront = useInFront();
  const hop = useMotion(0);
  const lastCount = useRef(croquettesCount);

  useEffect(() => {
    if (croquettesCount !== undefined && lastCount.current !== undefined && croquettesCount > lastCount.current) {
      animate(hop, jump, landing);
    }
    lastCount.current = croquettesCount;
  }, [croquettesCount, hop]);

  const mascot = (
    <>
      <MovingView motion={hop} look={look}>
        <Repeating looks={swaying} ms={SWAY_MS} easing="ease-in-out" isResting={!isInFront}>
          <Text style={styles.glyphs}>🐱{accessory}</Text>
        </Repeating>
      </MovingView>
      {croquettesCount === undefined ? null : (
        <View style={[styles.counter, { backgroundColor: colors.surface }]}>
          <Text style={styles.count}>🐾 {croquettesCount}</Text>
        </View>
      )}
    </>
  );
  return onPress ? (
    <Pressable accessibilityRole="button" onPress={onPress} style={styles.row}>
      {mascot}
    </Pressable>
  ) : (
    <View style={styles.row}>{mascot}</View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  glyphs: { fontSize: 22 },
  counter: { paddingHorizontal: 6, paddingVertical: 2, borderRadius: radius.md },
  count: { fontSize: 11, fontWeight: '600' },
});
