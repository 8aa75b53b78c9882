import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { levelOf, type LevelKind } from './levels';

interface LevelBarProps {
  label: string;
  level: string | null | undefined;
  note?: string | null;
  type: LevelKind;
}

/** How much there is of something, as a bar whose colour judges it. */
export function LevelBar({ label, level, note, type }: LevelBarProps) {
  const { colors } = useTheme();
  const { share, color } = levelOf(level, type);
  return (
    <View style={styles.level}>
      <View style={styles.words}>
        <Text style={styles.label}>{label}</Text>
        <Text style={[styles.word, { color }]}>{level ?? '—'}</Text>
      </View>
      <View style={[styles.track, { backgroundColor: colors.border }]}>
        <View style={[styles.filled, { width: `${share}%`, backgroundColor: color }]} />
      </View>
      {note ? (
        <Text variant="caption" color="secondary">
          {note}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  level: { gap: 4 },
  words: { flexDirection: 'row', gap: 8 },
  label: { flex: 1, fontSize: 14 },
  word: { fontSize: 14, fontWeight: '700' },
  track: { height: 10, borderRadius: 5, overflow: 'hidden' },
  filled: { height: 10, borderRadius: 5 },
});
