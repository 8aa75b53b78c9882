import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Press } from '@/core/ui/Press';
import { Text } from '@/core/ui/Text';

interface FoldProps {
  title: string;
  isOpen: boolean;
  onToggle: () => void;
  children: ReactNode;
}

/** A bar that shows and hides what belongs to it. */
export function Fold({ title, isOpen, onToggle, children }: FoldProps) {
  const { colors } = useTheme();
  return (
    <View style={[styles.frame, { borderColor: colors.border }]}>
      <Press aria-expanded={isOpen} onPress={onToggle} style={[styles.bar, { backgroundColor: colors.background }]}>
        <Text style={styles.title}>{title}</Text>
        <Text aria-hidden color="secondary">
          {isOpen ? '▲' : '▼'}
        </Text>
      </Press>
      {isOpen ? <View style={styles.content}>{children}</View> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', borderWidth: 1, borderRadius: radius.sm },
  bar: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingHorizontal: 12 },
  title: { flex: 1, fontSize: 15, fontWeight: '600' },
  content: { gap: 12, padding: 12 },
});
