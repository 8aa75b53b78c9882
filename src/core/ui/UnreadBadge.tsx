import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSequence, withSpring } from 'react-native-reanimated';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from './Text';

const swell = { stiffness: 512, damping: 24, mass: 1 };
const settle = { stiffness: 385, damping: 26, mass: 1 };

export function UnreadBadge({ count }: { count: number }) {
  const { colors } = useTheme();
  const scale = useSharedValue(1);
  const lastCount = useRef(count);

  useEffect(() => {
    if (count > lastCount.current) {
      scale.set(1);
      scale.set(withSequence(withSpring(1.35, swell), withSpring(1, settle)));
    }
    lastCount.current = count;
  }, [count, scale]);

  const bump = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  if (!(count > 0)) return null;
  return (
    <Animated.View style={[styles.pill, { backgroundColor: colors.accent }, bump]}>
      <Text numberOfLines={1} style={styles.count}>
        🐾 {count > 99 ? '99+' : count}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  pill: { alignSelf: 'flex-start', paddingHorizontal: spacing.sm, paddingVertical: 2, borderRadius: radius.pill },
  count: { color: '#FFFFFF', fontSize: 12, fontWeight: '700' },
});
