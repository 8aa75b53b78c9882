/*
 * Draws a fixed, translated notice across the conversation, without state or input.
 */
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

export function PrivateBanner() {
  const { colors } = useTheme();
  const { t } = useTranslation();
  // The suffix 1F is a hex alpha of 31 out of 255, about 12 percent, so the accent colour must be
  // in six-digit hex form.
  return (
    <View style={[styles.banner, { backgroundColor: `${colors.accent}1F`, borderBottomColor: colors.accent }]}>
      <Text style={styles.text}>{t('chat.dmPrivateBanner')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { paddingHorizontal: spacing.md, paddingVertical: 6, borderBottomWidth: 1 },
  text: { fontSize: 12, textAlign: 'center' },
});
