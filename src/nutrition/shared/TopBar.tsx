import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HeaderBackButton } from '@react-navigation/elements';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

interface TopBarProps {
  title: string;
  subtitle?: string;
  onBack: () => void;
  /** Stands beside the arrow. */
  backLabel?: string;
  /** What a screen reader says of the bare arrow, where the page isn't French. */
  spokenBack?: string;
  /** What there is to do, at the end. */
  action?: ReactNode;
}

/** The head of a screen that does without the navigator's, and looks like it. */
export function TopBar({ title, subtitle, onBack, backLabel, spokenBack = 'Retour', action }: TopBarProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.bar, { backgroundColor: colors.surface, borderBottomColor: colors.border }]}>
      <HeaderBackButton
        accessibilityLabel={backLabel ?? spokenBack}
        label={backLabel}
        displayMode={backLabel ? 'default' : 'minimal'}
        tintColor={colors.text}
        onPress={onBack}
      />
      <View style={styles.titles}>
        <Text accessibilityRole="header" numberOfLines={2} style={[styles.title, action ? styles.besideAction : null]}>
          {title}
        </Text>
        {subtitle ? (
          <Text color="secondary" numberOfLines={1} style={styles.subtitle}>
            {subtitle}
          </Text>
        ) : null}
      </View>
      {action}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingEnd: spacing.md,
    paddingVertical: spacing.sm,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  titles: { flex: 1, minWidth: 0 },
  title: { fontSize: 18, fontWeight: '700' },
  besideAction: { fontSize: 16 },
  subtitle: { fontSize: 12 },
});
