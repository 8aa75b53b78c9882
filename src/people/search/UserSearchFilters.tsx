import { Pressable, StyleSheet, View } from 'react-native';
import { SwitchMark } from '@/chat/forward/ChoiceRow';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

interface UserSearchFiltersProps {
  filterDm: boolean;
  onChangeFilterDm: (on: boolean) => void;
  filterRoom: boolean;
  onChangeFilterRoom: (on: boolean) => void;
}

/** Only people whom the user has met before, in one way or the other. */
export function UserSearchFilters({ filterDm, onChangeFilterDm, filterRoom, onChangeFilterRoom }: UserSearchFiltersProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.filters}>
      <Filter label={t('userSearch.filterDm')} on={filterDm} onChange={onChangeFilterDm} />
      <Filter label={t('userSearch.filterRoom')} on={filterRoom} onChange={onChangeFilterRoom} />
    </View>
  );
}

function Filter({ label, on, onChange }: { label: string; on: boolean; onChange: (on: boolean) => void }) {
  return (
    <Pressable
      accessibilityRole="switch"
      accessibilityLabel={label}
      aria-checked={on}
      onPress={() => onChange(!on)}
      style={styles.filter}
    >
      <SwitchMark on={on} />
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  filters: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing.md },
  filter: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  label: { fontSize: 14 },
});
