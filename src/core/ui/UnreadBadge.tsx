import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { animate, MovingView, useMotion } from '@/platform/motion/motion';
import { Text } from './Text';

const swell = { to: 1.35, stiffness: 512, damping: 24 };
const settle = { to: 1, stiffness: 385, damping: 26 };

const look = (scale: number) => {
  'worklet';
  return { scale };
};

export function UnreadBadge({ count }: { count: number }) {
  const { colors } = useTheme();
  const scale = useMotion(1);
  const lastCount = useRef(count);

  useEffect(() => {
    if (count > lastCount.current) {
      scale.set(1);
      animate(scale, swell, settle);
    }
    lastCount.current = count;
  }, [count, scale]);

  if (!(count > 0)) return null;
  return (
    <MovingView motion={scale} look={look} style={[styles.pill, { backgroundColor: colors.accent }]}>
      <Text numberOfLines={1} style={styles.count}>
        🐾 {count > 99 ? '99+' : count}
      </Text>
    </MovingView>
  );
}

const styles = StyleSheet.create({
  pill: { alignSelf: 'flex-start', paddingHorizontal: spacing.sm, paddingVertical: 2, borderRadius: radius.pill },
  count: { color: '#FFFFFF', fontSize: 12, fontWeight: '700' },
});
