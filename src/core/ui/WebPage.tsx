import { useState, type Ref } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { openLink } from '@/core/links/openLink';
import { decideWebRequest } from '@/core/links/webRequests';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useTranslation } from '@/i18n';
import { WebView } from '@/platform/phone/webView';
import type { WebRequest, WebViewHandle } from '@/platform/phone/webView.types';
import { Button } from './Button';
import { Text } from './Text';

interface WebPageProps {
  url: string;
  /** Which addresses open in place; the others leave for the system's own apps. */
  isInside: (url: string) => boolean;
  /** See `platform/phone/webView`. */
  script?: string;
  ref?: Ref<WebViewHandle>;
}

/** A web page inside the app, held to its own addresses. */
export function WebPage({ url, isInside, script, ref }: WebPageProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const [attempt, setAttempt] = useState(0);
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');

  function mayLoad(request: WebRequest): boolean {
    const decision = decideWebRequest(request, isInside);
    if (decision === 'leave') void openLink(request.url, ['http', 'mailto', 'tel']);
    return decision === 'load';
  }

  if (state === 'failed') {
    return (
      <View role="alert" style={styles.centred}>
        <Text aria-hidden style={styles.sign}>
          ⚠️
        </Text>
        <Text color="secondary" style={styles.text}>
          {t('pro.webLoadError')}
        </Text>
        <Button
          label={t('common.retry')}
          onPress={() => {
            setAttempt(attempt + 1);
            setState('loading');
          }}
        />
      </View>
    );
  }
  return (
    <View style={styles.fill}>
      <WebView
        key={`${attempt} ${url}`}
        ref={ref}
        url={url}
        mayLoad={mayLoad}
        script={script}
        onLoad={() => setState((now) => (now === 'failed' ? now : 'shown'))}
        onFailure={() => setState('failed')}
      />
      {state === 'loading' && (
        <View style={[styles.cover, { backgroundColor: colors.background }]}>
          <ActivityIndicator size="large" color={colors.primary} accessibilityLabel={t('common.loading')} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.md, padding: spacing.xl },
  sign: { fontSize: 40 },
  text: { maxWidth: 320, textAlign: 'center' },
});
