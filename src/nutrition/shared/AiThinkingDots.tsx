import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/i18n';
import { animate, MovingView, useMotion } from '@/platform/motion/motion';

const up = { to: -6, stiffness: 470, damping: 23 };
const down = { to: 0, stiffness: 470, damping: 32 };
/** Up, down and a rest of half a second. */
const BOUNCE_MS = 1200;

const lifted = (y: number) => {
  'worklet';
  return { y };
};

function Dot({ color, delay }: { color: string; delay: number }) {
  const height = useMotion(0);
  useEffect(() => {
    const bounce = () => animate(height, { to: 0, ms: Math.max(1, delay) }, up, down);
    bounce();
    const timer = setInterval(bounce, BOUNCE_MS + delay);
    return () => clearInterval(timer);
  }, [delay, height]);
  return <MovingView motion={height} look={lifted} style={[styles.dot, { backgroundColor: color }]} />;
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
