import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Text } from './Text';

export interface EmptyStateProps {
  /** One emoji. */
  icon?: string;
  text: string;
  /** What the user can do about it. */
  children?: ReactNode;
}

/** There is nothing here; for a load that failed see `LoadFailure`. */
export function EmptyState({ icon, text, children }: EmptyStateProps) {
  return (
    <View style={styles.page}>
      {icon ? (
        <Text aria-hidden style={styles.icon}>
          {icon}
        </Text>
      ) : null}
      <Text color="secondary" style={styles.text}>
        {text}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: spacing.xl, gap: spacing.md },
  icon: { fontSize: 44 },
  text: { maxWidth: 300, lineHeight: 23, textAlign: 'center' },
});
