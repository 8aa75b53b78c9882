import { Pressable, StyleSheet } from 'react-native';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { dietEmoji } from '../planTables';

interface WeekTabProps {
  number: number;
  dietType: string | undefined;
  isShown: boolean;
  onPress: () => void;
}

export function WeekTab({ number, dietType, isShown, onPress }: WeekTabProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="tab"
      aria-selected={isShown}
      aria-label={`Sem. ${number}`}
      onPress={onPress}
      style={[
        styles.tab,
        { borderColor: isShown ? colors.primary : colors.border },
        isShown && { backgroundColor: `${colors.primary}22` },
      ]}
    >
      <Text color={isShown ? 'link' : undefined} style={styles.week}>{`Sem. ${number}`}</Text>
      <Text aria-hidden style={styles.emoji}>
        {dietEmoji(dietType)}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tab: { minWidth: 64, flexGrow: 1, alignItems: 'center', gap: 2, padding: 8, borderWidth: 1.5, borderRadius: radius.md },
  week: { fontSize: 13, fontWeight: '600' },
  emoji: { fontSize: 20 },
});
