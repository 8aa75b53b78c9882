import { StyleSheet } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { ChoiceGroup } from '@/core/ui/fields/ChoiceGroup';
import { Text } from '@/core/ui/Text';

interface TabsProps<Key extends string> {
  tabs: readonly { key: Key; label: string }[];
  shown: Key;
  onShow: (key: Key) => void;
}

/** Two or three pages that share the width. */
export function Tabs<Key extends string>({ tabs, shown, onShow }: TabsProps<Key>) {
  const { colors } = useTheme();
  return (
    <ChoiceGroup
      tabs
      choices={tabs}
      chosen={shown}
      onChoose={onShow}
      style={[styles.tabs, { backgroundColor: colors.surface }]}
      choiceStyle={(isShown) => [styles.tab, isShown && { backgroundColor: colors.primary }]}
    >
      {(isShown, { label }) => (
        <Text color={isShown ? 'inverted' : 'secondary'} style={styles.label}>
          {label}
        </Text>
      )}
    </ChoiceGroup>
  );
}

const styles = StyleSheet.create({
  tabs: { flex: 1, flexDirection: 'row', borderRadius: radius.md },
  tab: { flexGrow: 1, flexShrink: 1, minHeight: 44, justifyContent: 'center', padding: spacing.xs, borderRadius: radius.md },
  label: { fontSize: 13, fontWeight: '600', textAlign: 'center' },
});
