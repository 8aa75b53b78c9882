import { StyleSheet } from 'react-native';
import { useInFront } from '@/core/hooks/useInFront';
import { useTheme } from '@/core/theme/useTheme';
import { Repeating } from '@/platform/motion/Repeating';

const PULSE_MS = 1600;
const growing = [
  { scale: 1, opacity: 0.35 },
  { scale: 1.35, opacity: 0 },
];

/** Says that the microphone behind it waits to be pressed. */
export function PulseRing({ size }: { size: number }) {
  const { colors } = useTheme();
  const isInFront = useInFront();
  return (
    <Repeating
      aria-hidden
      looks={growing}
      ms={PULSE_MS}
      isResting={!isInFront}
      style={[styles.ring, { width: size, height: size, borderRadius: size / 2, borderColor: colors.primary }]}
    />
  );
}

const styles = StyleSheet.create({ ring: { position: 'absolute', borderWidth: 2, pointerEvents: 'none' } });
