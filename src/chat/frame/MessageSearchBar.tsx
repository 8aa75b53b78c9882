import { Pressable, StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';

interface MessageSearchBarProps {
  value: string;
  onChangeText: (text: string) => void;
  onClose: () => void;
  resultCount: number;
}

export function MessageSearchBar({ value, onChangeText, onClose, resultCount }: MessageSearchBarProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  return (
    <View style={[styles.bar, { backgroundColor: colors.background, borderBottomColor: colors.border }]}>
      <View style={styles.row}>
        <TextField
          value={value}
          onChangeText={onChangeText}
          placeholder={t('messageSearch.placeholder')}
          autoFocus
          returnKeyType="search"
          style={styles.field}
        />
        <Pressable accessibilityRole="button" hitSlop={8} onPress={onClose}>
          <Text color="link">{t('common.close')}</Text>
        </Pressable>
      </View>
      {value.trim() !== '' && (
        <Text color="secondary" style={styles.results} accessibilityLiveRegion="polite">
          {t('messageSearch.results', { count: resultCount })}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  field: { flex: 1 },
  results: { fontSize: 11, marginTop: spacing.xs },
});
