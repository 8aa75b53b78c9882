import type { ReactNode } from 'react';
import { StyleSheet, View, useWindowDimensions } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { MAX_COLUMN_WIDTH } from '@/platform/layout/columnWidth';

/** The width that screens really have: what a pager or a grid should measure itself by. */
export function useColumnWidth(): number {
  const { width } = useWindowDimensions();
  return Math.min(width, MAX_COLUMN_WIDTH ?? width);
}

/** Keeps the whole app in one phone-sized column when the window is wider. */
export function AppColumn({ children }: { children: ReactNode }) {
  const { colors, isDark } = useTheme();
  const { width } = useWindowDimensions();
  const columnWidth = useColumnWidth();
  const beside = columnWidth < width;
  return (
    <View style={[styles.window, { backgroundColor: isDark ? '#060A13' : colors.border }]}>
      <View style={[styles.column, { maxWidth: columnWidth }, beside && [styles.edges, { borderColor: colors.border }]]}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center' },
  column: { flex: 1, width: '100%', overflow: 'hidden' },
  edges: { borderStartWidth: StyleSheet.hairlineWidth, borderEndWidth: StyleSheet.hairlineWidth },
});
