import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withSpring,
} from 'react-native-reanimated';
import { useTranslation } from '@/i18n';

const RISE = -6;
const PAUSE_MS = 500;
const up = { stiffness: 470, damping: 23, mass: 1 };
const down = { stiffness: 470, damping: 32, mass: 1 };

function Dot({ color, delay }: { color: string; delay: number }) {
  const offset = useSharedValue(0);
  useEffect(() => {
    const bounce = withSequence(
      withDelay(delay, withSpring(RISE, up)),
      withSpring(0, down),
      withDelay(PAUSE_MS, withSpring(0, down)),
    );
    offset.set(withRepeat(bounce, -1));
    return () => offset.set(0);
  }, [delay, offset]);
  const position = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  return <Animated.View style={[styles.dot, { backgroundColor: color }, position]} />;
}

/** The AI is at work. */
export function AiThinkingDots({ color = '#000' }: { color?: string }) {
  const { t } = useTranslation();
  return (
    <View role="progressbar" aria-label={t('common.loading')} style={styles.row}>
      <Dot color={color} delay={0} />
      <Dot color={color} delay={180} />
      <Dot color={color} delay={360} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  dot: { width: 9, height: 9, marginHorizontal: 3, borderRadius: 5 },
});
