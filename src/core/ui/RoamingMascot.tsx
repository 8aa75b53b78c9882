import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, {
  type CSSAnimationProperties,
  useAnimatedStyle,
  useSharedValue,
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

const tilted = (degrees: number) => ({ transform: [{ rotate: `${degrees}deg` }] });

/** Left to the platform, which rests while the mascot is out of sight. */
const swaying: CSSAnimationProperties<ViewStyle> = {
  animationName: { '0%': tilted(0), '33.3%': tilted(8), '66.7%': tilted(-8), '100%': tilted(0) },
  animationDuration: '3s',
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 'infinite',
};
const landing = { stiffness: 230, damping: 10, mass: 1 };

export function RoamingMascot({ accessory = '✈️', croquettesCount, onPress }: RoamingMascotProps) {
  const { colors } = useTheme();
  const hop = useSharedValue(0);
  const lastCount = useRef(croquettesCount);

  useEffect(() => {
    if (croquettesCount !== undefined && lastCount.current !== undefined && croquettesCount > lastCount.current) {
      hop.set(withSequence(withTiming(1, { duration: 140 }), withSpring(0, landing)));
    }
    lastCount.current = croquettesCount;
  }, [croquettesCount, hop]);

  const hopping = useAnimatedStyle(() => ({ transform: [{ translateY: -10 * hop.get() }] }));

  const mascot = (
    <>
      <Animated.View style={hopping}>
        <Animated.View style={swaying}>
          <Text style={styles.glyphs}>🐱{accessory}</Text>
        </Animated.View>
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
