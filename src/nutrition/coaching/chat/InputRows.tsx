import { useEffect } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { animate, MovingView, useMotion } from '@/platform/motion/motion';

interface RoundButtonProps {
  sign: string;
  label: string;
  isFilled?: boolean;
  isBusy?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

function RoundButton({ sign, label, isFilled = false, isBusy = false, disabled = false, onPress }: RoundButtonProps) {
  const { colors } = useTheme();
  const ink = isFilled ? colors.primaryText : colors.text;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ disabled, busy: isBusy }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        isFilled && { backgroundColor: colors.primary },
        (disabled || pressed) && styles.dimmed,
      ]}
    >
      {isBusy ? <ActivityIndicator size="small" color={ink} /> : <Text style={[styles.sign, { color: ink }]}>{sign}</Text>}
    </Pressable>
  );
}

interface TypingRowProps {
  placeholder: string;
  value: string;
  onChange: (text: string) => void;
  isSending: boolean;
  onSend: () => void;
  onSpeak: () => void;
}

export function TypingRow({ placeholder, value, onChange, isSending, onSend, onSpeak }: TypingRowProps) {
  return (
    <View style={styles.row}>
      <TextField multiline placeholder={placeholder} value={value} onChangeText={onChange} style={styles.field} />
      <RoundButton sign="🎙" label="Enregistrer un message vocal" onPress={onSpeak} />
      <RoundButton
        isFilled
        sign="↑"
        label="Envoyer"
        isBusy={isSending}
        disabled={isSending || !value.trim()}
        onPress={onSend}
      />
    </View>
  );
}

interface RecordingRowProps {
  isTranscribing: boolean;
  onCancel: () => void;
  onSend: () => void;
}

export function RecordingRow({ isTranscribing, onCancel, onSend }: RecordingRowProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <RoundButton sign="✕" label="Annuler l'enregistrement" onPress={onCancel} />
      <View style={styles.middle}>
        {isTranscribing ? <ActivityIndicator size="small" color={colors.primary} /> : <LevelBars color={colors.primary} />}
      </View>
      <RoundButton
        isFilled
        sign="↑"
        label="Envoyer le message vocal"
        isBusy={isTranscribing}
        disabled={isTranscribing}
        onPress={onSend}
      />
    </View>
  );
}

const BARS = [0, 1, 2, 3, 4, 5, 6];
const BAR_HEIGHT = 28;
const GROWTH_MS = 320;
const LOWEST = 0.2;

/** They tell that the microphone is on, not how loud it is. */
const LevelBars = ({ color }: { color: string }) => (
  <View aria-hidden style={styles.bars}>
    {BARS.map((bar) => (
      <LevelBar key={bar} color={color} delay={bar * 90} />
    ))}
  </View>
);

const risen = (level: number) => {
  'worklet';
  return { y: (1 - level) * BAR_HEIGHT };
};

function LevelBar({ color, delay }: { color: string; delay: number }) {
  const level = useMotion(LOWEST);
  useEffect(() => {
    const move = () =>
      animate(level, { to: LOWEST, ms: Math.max(1, delay) }, { to: 1, ms: GROWTH_MS }, { to: LOWEST, ms: GROWTH_MS });
    move();
    const timer = setInterval(move, delay + 2 * GROWTH_MS);
    return () => clearInterval(timer);
  }, [level, delay]);
  return (
    <View style={styles.barFrame}>
      <MovingView motion={level} look={risen} style={[styles.bar, { backgroundColor: color }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 6, paddingHorizontal: 12, paddingVertical: spacing.sm },
  field: { flex: 1, minWidth: 0, minHeight: 44, maxHeight: 100, paddingVertical: 10 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 22 },
  dimmed: { opacity: 0.5 },
  sign: { fontSize: 20, fontWeight: '700' },
  middle: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  bars: { flexDirection: 'row', gap: 6 },
  barFrame: { width: 6, height: BAR_HEIGHT, overflow: 'hidden', borderRadius: 3 },
  bar: { width: 6, height: BAR_HEIGHT, borderRadius: 3 },
});
