import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  cancelAnimation,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from './Text';

export interface RoamingMascotProps {
  /** The emoji that travels with the cat. */
  accessory?: string;
  /** The user's reward points. */
  croquettesCount?: number;
  onPress?: () => void;
}

const swayStep = { duration: 1000, easing: Easing.inOut(Easing.sin) };
const landing = { stiffness: 230, damping: 10, mass: 1 };

export function RoamingMascot({ accessory = '✈️', croquettesCount, onPress }: RoamingMascotProps) {
  const { colors } = useTheme();
  const sway = useSharedValue(0);
  const hop = useSharedValue(0);
  const lastCount = useRef(croquettesCount);

  useEffect(() => {
    const cycle = withSequence(withTiming(1, swayStep), withTiming(-1, swayStep), withTiming(0, swayStep));
    sway.set(withRepeat(cycle, -1));
    return () => cancelAnimation(sway);
  }, [sway]);

  useEffect(() => {
    if (croquettesCount !== undefined && lastCount.current !== undefined && croquettesCount > lastCount.current) {
      hop.set(withSequence(withTiming(1, { duration: 140 }), withSpring(0, landing)));
    }
    lastCount.current = croquettesCount;
  }, [croquettesCount, hop]);

  const movement = useAnimatedStyle(() => ({
    transform: [{ translateY: -10 * hop.get() }, { rotate: `${8 * sway.get()}deg` }],
  }));

  const mascot = (
    <>
      <Animated.View style={movement}>
        <Text style={styles.glyphs}>🐱{accessory}</Text>
      </Animated.View>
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
