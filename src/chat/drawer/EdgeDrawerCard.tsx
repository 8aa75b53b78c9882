import { StyleSheet } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Press } from '@/core/ui/Press';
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
    <Press
      label={label}
      accessibilityState={{ selected: active }}
      onPress={onPress}
      style={[
        styles.card,
        active
          ? { backgroundColor: `${colors.primary}22`, borderColor: colors.primary }
          : { backgroundColor: colors.surface, borderColor: colors.border },
      ]}
    >
      <Text style={styles.icon}>{icon}</Text>
      <Text color={active ? 'link' : 'secondary'} style={[styles.label, active && styles.activeLabel]}>
        {label}
      </Text>
    </Press>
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
  icon: { fontSize: 22 },
  label: { marginTop: 4, fontSize: 10, textAlign: 'center' },
  activeLabel: { fontWeight: '600' },
});
