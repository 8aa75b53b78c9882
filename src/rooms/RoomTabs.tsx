import { StyleSheet } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { ChoiceGroup } from '@/core/ui/fields/ChoiceGroup';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import type { RoomTab } from './roomRows';

interface RoomTabsProps {
  selected: RoomTab;
  onSelect: (tab: RoomTab) => void;
}

const labels = { active: 'rooms.tabActive', archived: 'rooms.tabArchived' } as const;

export function RoomTabs({ selected, onSelect }: RoomTabsProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  return (
    <ChoiceGroup
      tabs
      choices={(['active', 'archived'] as const).map((key) => ({ key, label: t(labels[key]) }))}
      chosen={selected}
      onChoose={onSelect}
      style={styles.row}
      choiceStyle={(isSelected) => [
        styles.tab,
        isSelected
          ? { backgroundColor: colors.primary, borderColor: colors.primary }
          : { backgroundColor: colors.surface, borderColor: colors.border },
      ]}
    >
      {(isSelected, { label }) => (
        <Text color={isSelected ? 'inverted' : 'secondary'} style={styles.label}>
          {label}
        </Text>
      )}
    </ChoiceGroup>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm, paddingHorizontal: spacing.md, paddingTop: 12, paddingBottom: spacing.sm },
  tab: { paddingHorizontal: spacing.md, paddingVertical: spacing.sm, borderWidth: 1, borderRadius: radius.pill },
  label: { fontSize: 14, fontWeight: '600' },
});
