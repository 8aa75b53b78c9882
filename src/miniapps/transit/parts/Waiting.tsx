import { ActivityIndicator, StyleSheet } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useTranslation } from '@/i18n';

/** A part of the page that is on its way. */
export function Waiting() {
  const { colors } = useTheme();
  const { t } = useTranslation();
  return <ActivityIndicator color={colors.primary} accessibilityLabel={t('common.loading')} style={styles.wheel} />;
}

const styles = StyleSheet.create({ wheel: { paddingVertical: spacing.sm } });
