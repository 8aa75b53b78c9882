import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { animate, MovingView, useMotion } from '@/platform/motion/motion';

const PULSE_MS = 1800;
const DELAYS_MS = [0, 600, 1200];

/** Growing from the middle and fading on the way. */
const grown = (progress: number) => {
  'worklet';
  const opacity = progress < 0.7 ? 0.55 - 0.5 * progress : (2 / 3) * (1 - progress);
  return { scale: 0.3 + 0.7 * progress, opacity };
};

interface RadarPulseIconProps {
  active?: boolean;
  size?: number;
  color?: string;
}

/** A dot that sends out rings while something is looked for around it. */
export function RadarPulseIcon({ active = false, size = 28, color }: RadarPulseIconProps) {
  const { colors } = useTheme();
  const ink = color ?? colors.primary;
  return (
    <View style={[styles.place, { width: size, height: size }]}>
      <View style={[styles.round, { width: 0.28 * size, height: 0.28 * size, backgroundColor: ink }]} />
      {active ? DELAYS_MS.map((delay) => <Ring key={delay} delay={delay} size={size} color={ink} />) : null}
    </View>
  );
}

function Ring({ delay, size, color }: { delay: number; size: number; color: string }) {
  // At its end a ring can't be seen, nor before it starts.
  const progress = useMotion(1);
  useEffect(() => {
    let again: ReturnType<typeof setInterval> | undefined;
    const pulse = () => {
      progress.set(0);
      animate(progress, { to: 1, ms: PULSE_MS });
    };
    const start = setTimeout(() => {
      pulse();
      again = setInterval(pulse, PULSE_MS);
    }, delay);
    return () => {
      clearTimeout(start);
      clearInterval(again);
    };
  }, [delay, progress]);
  return (
    <MovingView
      motion={progress}
      look={grown}
      style={[styles.round, styles.ring, { width: size, height: size, borderColor: color }]}
    />
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', justifyContent: 'center' },
  round: { borderRadius: 999 },
  ring: { position: 'absolute', borderWidth: 1.5 },
});
