import { Pressable, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

export interface TabsProps<Key extends string> {
  tabs: readonly { key: Key; label: string }[];
  shown: Key;
  onShow: (key: Key) => void;
}

/** Two or three pages that share the width. */
export function Tabs<Key extends string>({ tabs, shown, onShow }: TabsProps<Key>) {
  const { colors } = useTheme();
  return (
    <View role="tablist" style={[styles.tabs, { backgroundColor: colors.surface }]}>
      {tabs.map(({ key, label }) => (
        <Pressable
          key={key}
          role="tab"
          aria-selected={key === shown}
          accessibilityState={{ selected: key === shown }}
          onPress={() => onShow(key)}
          style={[styles.tab, key === shown && { backgroundColor: colors.primary }]}
        >
          <Text color={key === shown ? 'inverted' : 'secondary'} style={styles.label}>
            {label}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { flex: 1, flexDirection: 'row', borderRadius: radius.md },
  tab: { flexGrow: 1, flexShrink: 1, minHeight: 44, justifyContent: 'center', padding: spacing.xs, borderRadius: radius.md },
  label: { fontSize: 13, fontWeight: '600', textAlign: 'center' },
});
