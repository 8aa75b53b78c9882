import { ScrollView, StyleSheet } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { ChoiceChips, type ChoiceChipsProps } from '@/core/ui/fields/ChoiceChips';

/** Filters above a list, in one line that can be pushed along. */
export const FilterChips = <Key extends string | number>(props: ChoiceChipsProps<Key>) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.line}
    contentContainerStyle={styles.chips}
    keyboardShouldPersistTaps="handled"
  >
    <ChoiceChips filled {...props} />
  </ScrollView>
);

const styles = StyleSheet.create({
  line: { flexGrow: 0, flexShrink: 0 },
  chips: { paddingHorizontal: spacing.md, paddingTop: spacing.md },
});
