import { StyleSheet, View } from 'react-native';
import { formatDay } from '@/core/format/dates';
import { useMomentOfToday } from '@/core/hooks/useClock';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { textGround } from '@/platform/text/textGround';

export function DaySeparator({ date }: { date: string }) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const now = useMomentOfToday();
  return (
    <View style={styles.line}>
      <Text color="secondary" style={[styles.day, { backgroundColor: textGround(colors.surface) }]}>
        {formatDay(date, t, now)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { alignItems: 'center', paddingTop: spacing.md, paddingBottom: spacing.xs },
  day: {
    paddingHorizontal: 12,
    paddingVertical: 3,
    borderRadius: radius.pill,
    fontSize: 12,
    fontWeight: '600',
    overflow: 'hidden',
  },
});
