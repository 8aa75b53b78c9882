import { Pressable, StyleSheet } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

export interface EdgeDrawerCardProps {
  /** One emoji. */
  icon: string;
  label: string;
  onPress: () => void;
  active?: boolean;
}

export function EdgeDrawerCard({ icon, label, onPress, active = false }: EdgeDrawerCardProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ selected: active }}
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        active
          ? { backgroundColor: `${colors.primary}22`, borderColor: colors.primary }
          : { backgroundColor: colors.surface, borderColor: colors.border },
        pressed && styles.pressed,
      ]}
    >
      <Text style={styles.icon}>{icon}</Text>
      <Text color={active ? 'link' : 'secondary'} style={[styles.label, active && styles.activeLabel]}>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    paddingHorizontal: spacing.xs,
    paddingVertical: spacing.sm,
    marginBottom: spacing.sm,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  pressed: { opacity: 0.7 },
  icon: { fontSize: 22 },
  label: { marginTop: 4, fontSize: 10, textAlign: 'center' },
  activeLabel: { fontWeight: '600' },
});
