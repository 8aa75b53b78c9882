import { StyleSheet } from 'react-native';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { ChoiceGroup } from '@/core/ui/fields/ChoiceGroup';
import { Text } from '@/core/ui/Text';
import { dietEmoji } from '../planTables';

interface WeekTabsProps {
  weeks: readonly { number: number; dietType: string | undefined }[];
  /** Its place among them. */
  shown: number;
  onShow: (index: number) => void;
}

export function WeekTabs({ weeks, shown, onShow }: WeekTabsProps) {
  const { colors } = useTheme();
  return (
    <ChoiceGroup
      tabs
      choices={weeks.map(({ number, dietType }, key) => ({ key, label: `Sem. ${number}`, dietType }))}
      chosen={shown}
      onChoose={onShow}
      style={styles.tabs}
      choiceStyle={(isShown) => [
        styles.tab,
        { borderColor: isShown ? colors.primary : colors.border },
        isShown && { backgroundColor: `${colors.primary}22` },
      ]}
    >
      {(isShown, { label, dietType }) => (
        <>
          <Text color={isShown ? 'link' : undefined} style={styles.week}>
            {label}
          </Text>
          <Text aria-hidden style={styles.emoji}>
            {dietEmoji(dietType)}
          </Text>
        </>
      )}
    </ChoiceGroup>
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tab: { minWidth: 64, flexGrow: 1, alignItems: 'center', gap: 2, padding: 8, borderWidth: 1.5, borderRadius: radius.md },
  week: { fontSize: 13, fontWeight: '600' },
  emoji: { fontSize: 20 },
});
