import { StyleSheet, View } from 'react-native';
import { errorMessage } from '@/core/api/errorTexts';
import { spacing } from '@/core/theme/scales';
import { useTranslation } from '@/i18n';
import { Button } from './Button';
import { Text } from './Text';

interface LoadFailureProps {
  /** What went wrong, in words … */
  message?: string | null;
  /** … or as it was caught. */
  failure?: unknown;
  /** The words for a failure that has none. */
  fallback?: string;
  onRetry: () => unknown;
  /** One line above content that is still shown, in place of a page of its own. */
  compact?: boolean;
}

export function LoadFailure({ message, failure, fallback, onRetry, compact = false }: LoadFailureProps) {
  const { t } = useTranslation();
  return (
    <View role="alert" style={compact ? styles.line : styles.page}>
      <Text color="danger" accessibilityLiveRegion="assertive" numberOfLines={compact ? 3 : undefined} style={compact ? styles.lineText : styles.text}>
        {message || errorMessage(failure, fallback || t('common.unknownError'))}
      </Text>
      <Button variant="ghost" label={t('common.retry')} onPress={() => void onRetry()} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: spacing.xl, gap: spacing.sm },
  text: { maxWidth: 320, lineHeight: 23, textAlign: 'center' },
  line: { flexDirection: 'row', alignItems: 'center', paddingStart: spacing.md },
  lineText: { flex: 1, minWidth: 0, fontSize: 14 },
});
