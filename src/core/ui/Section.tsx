import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

interface SectionProps {
  title?: string;
  hint?: string;
  children?: ReactNode;
}

export function Section({ title, hint, children }: SectionProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.card, { backgroundColor: colors.surface, borderColor: colors.border }]}>
      {title || hint ? (
        <View style={styles.heading}>
          {title ? (
            <Text accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
          ) : null}
          {hint ? (
            <Text color="secondary" style={styles.hint}>
              {hint}
            </Text>
          ) : null}
        </View>
      ) : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: spacing.md, borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.lg },
  heading: { gap: spacing.xs },
  title: { fontSize: 17, fontWeight: '600' },
  hint: { fontSize: 14, lineHeight: 20 },
});
