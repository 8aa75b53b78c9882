import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { nutritionApi } from '../../shared/nutritionApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Loading } from '@/core/ui/Loading';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { PageSheet } from '@/core/ui/over/PageSheet';

const READING_MS = 3000;
const NEAR_THE_END = 20;

interface NutritionTosModalProps {
  /** The service knows that the user accepts. */
  onAccepted: () => unknown;
  /** Out of the section: nobody has to accept. */
  onLeave: () => void;
}

/** The terms, to be accepted once there was time to read them or their end is in sight. */
export function NutritionTosModal({ onAccepted, onLeave }: NutritionTosModalProps) {
  const { t } = useTranslation();
  const { data: terms, failure, isLoading, reload } = useLoaded(['nutrition terms'], () => nutritionApi.getTos(), {
    onFocus: false,
  });
  const [canAccept, setCanAccept] = useState(false);
  const { busy, send } = useSend(() => {});

  const hasText = Boolean(terms?.content_text);
  useEffect(() => {
    if (!hasText) return;
    const timer = setTimeout(() => setCanAccept(true), READING_MS);
    return () => clearTimeout(timer);
  }, [hasText]);

  function follow({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void {
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    if (contentOffset.y + layoutMeasurement.height >= contentSize.height - NEAR_THE_END) setCanAccept(true);
  }

  const accept = () => terms && send((token) => nutritionApi.acceptTos(token, terms.version), onAccepted);

  return (
    <PageSheet
      title={t('nutrition.tosTitle')}
      detail={terms && t('nutrition.tosVersion', { version: terms.version, date: terms.effective_date })}
      onClose={onLeave}
      onBack={onLeave}
    >
      {terms && hasText ? (
        <ScrollView style={styles.fill} contentContainerStyle={styles.terms} scrollEventThrottle={100} onScroll={follow}>
          <Text style={styles.text}>{terms.content_text}</Text>
        </ScrollView>
      ) : isLoading || (!failure && !terms) ? (
        <Loading />
      ) : (
        <LoadFailure message={t('nutrition.tosLoadError')} onRetry={reload} />
      )}
      <View style={styles.footer}>
        {canAccept ? null : (
          <Text variant="caption" color="secondary" style={styles.hint}>
            {t('nutrition.tosReadHint')}
          </Text>
        )}
        <Button label={t('nutrition.tosAccept')} disabled={!canAccept} loading={busy} onPress={accept} />
      </View>
    </PageSheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  terms: { padding: spacing.lg, paddingTop: spacing.sm },
  text: { fontSize: 15, lineHeight: 23 },
  footer: { gap: spacing.sm, padding: spacing.md },
  hint: { textAlign: 'center' },
});
