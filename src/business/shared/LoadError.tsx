import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

interface LoadErrorProps {
  /** What went wrong; a general sentence when absent. */
  message?: string | null;
  onRetry?: () => unknown;
  /** The company's session is missing, not the data. */
  noSession?: boolean;
}

/** In place of a business page that could not be loaded, or that has no session to load with. */
export function LoadError({ message, onRetry, noSession = false }: LoadErrorProps) {
  const { t } = useTranslation();
  if (noSession) return <NoSession />;
  return <Face sign="⚠️" text={message || t('pro.loadError')} onRetry={onRetry} />;
}

function NoSession() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { user, businessSessionError, refreshBusinessSession } = useAuth();
  const isPro = user?.account_kind === 'pro';
  if (isPro && !businessSessionError) {
    return (
      <View style={styles.page}>
        <ActivityIndicator size="large" color={colors.primary} accessibilityLabel={t('common.loading')} />
      </View>
    );
  }
  return (
    <Face
      sign={businessSessionError ? '⚠️' : '🔒'}
      text={businessSessionError || t('pro.noSession')}
      onRetry={isPro ? refreshBusinessSession : undefined}
    />
  );
}

function Face({ sign, text, onRetry }: { sign: string; text: string; onRetry?: () => unknown }) {
  const { t } = useTranslation();
  return (
    <View role="alert" style={styles.page}>
      <Text aria-hidden style={styles.sign}>
        {sign}
      </Text>
      <Text color="secondary" accessibilityLiveRegion="assertive" style={styles.text}>
        {text}
      </Text>
      {onRetry ? <Button variant="outline" label={t('common.retry')} onPress={() => void onRetry()} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: spacing.xl, gap: spacing.md },
  sign: { fontSize: 40 },
  text: { maxWidth: 320, lineHeight: 23, textAlign: 'center' },
});
