import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';

interface InfoRowProps {
  label: string;
  /** Nothing is shown without one. */
  value: string | null | undefined;
  /** The one that counts most. */
  isSum?: boolean;
  /** Of the value, where it says something. */
  color?: string;
}

export function InfoRow({ label, value, isSum = false, color }: InfoRowProps) {
  if (!value) return null;
  return (
    <View style={styles.row}>
      <Text color="secondary" style={styles.label}>
        {label}
      </Text>
      <Text color={isSum ? 'link' : undefined} style={[styles.value, isSum && styles.sum, color ? { color } : null]}>
        {value}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing.md },
  label: { flex: 1, fontSize: 15 },
  value: { maxWidth: '75%', fontSize: 15, fontWeight: '600', textAlign: 'right' },
  sum: { fontSize: 19, fontWeight: '700' },
});
