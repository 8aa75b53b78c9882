import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useTranslation } from '@/i18n';

/** The first load of a page, before there is anything to show. */
export function Loading() {
  const { colors } = useTheme();
  const { t } = useTranslation();
  return (
    <View style={styles.page}>
      <ActivityIndicator size="large" color={colors.primary} accessibilityLabel={t('common.loading')} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: spacing.xl },
});
