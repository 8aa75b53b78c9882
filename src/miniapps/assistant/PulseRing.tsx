import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import { useTheme } from '@/core/theme/useTheme';

/** Says that the microphone behind it waits to be pressed. */
export function PulseRing({ size }: { size: number }) {
  const { colors } = useTheme();
  const progress = useSharedValue(0);
  useEffect(() => {
    progress.set(withRepeat(withTiming(1, { duration: 1600, easing: Easing.linear }), -1));
    return () => progress.set(0);
  }, [progress]);
  const ring = useAnimatedStyle(() => ({
    opacity: 0.35 * (1 - progress.get()),
    transform: [{ scale: 1 + 0.35 * progress.get() }],
  }));
  return (
    <Animated.View
      aria-hidden
      style={[styles.ring, { width: size, height: size, borderRadius: size / 2, borderColor: colors.primary }, ring]}
    />
  );
}

const styles = StyleSheet.create({ ring: { position: 'absolute', borderWidth: 2, pointerEvents: 'none' } });
