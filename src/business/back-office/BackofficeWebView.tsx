import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { useTheme } from '@/core/theme/useTheme';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { WebPage } from '@/core/ui/WebPage';
import { useTranslation } from '@/i18n';
import type { WebViewHandle } from '@/platform/phone/webView.types';
import { backofficeSessionJS, backofficeUrl, isBackofficeUrl } from './backoffice';

interface BackofficeWebViewProps {
  path?: string;
  title?: string;
  /** Off below the navigator's own header. */
  showBar?: boolean;
  onClose: () => void;
}

/** A page of the web back office, signed in with the company's session. */
export function BackofficeWebView({ path, title = '', showBar = true, onClose }: BackofficeWebViewProps) {
  const { user, savedAccounts, businessAdminToken, refreshBusinessSession } = useAuth();
  const admin = savedAccounts.find(({ id }) => id === user?.id)?.admin;
  const page = useRef<WebViewHandle>(null);
  // The session says which modules are switched on, and that is done here.
  useEffect(() => refreshBusinessSession, [refreshBusinessSession]);
  return (
    <Screen>
      {showBar && (
        <Bar
          title={title}
          onBack={() => {
            if (!page.current?.goBack()) onClose();
          }}
          onClose={onClose}
        />
      )}
      <WebPage
        ref={page}
        url={backofficeUrl(path || '/')}
        isInside={isBackofficeUrl}
        script={backofficeSessionJS(businessAdminToken, admin)}
      />
    </Screen>
  );
}

function Bar({ title, onBack, onClose }: { title: string; onBack: () => void; onClose: () => void }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const buttons = { accessibilityRole: 'button', hitSlop: 8, style: styles.button } as const;
  return (
    <View style={[styles.bar, { borderColor: colors.border }]}>
      <Pressable {...buttons} accessibilityLabel={t('pro.back')} onPress={onBack}>
        <Text color="link">{t('pro.back')}</Text>
      </Pressable>
      <Text numberOfLines={1} accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Pressable {...buttons} accessibilityLabel={t('common.close')} onPress={onClose}>
        <Text style={styles.cross}>✕</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: StyleSheet.hairlineWidth },
  button: { minWidth: 64, minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  title: { flex: 1, fontWeight: '600', textAlign: 'center' },
  cross: { textAlign: 'right', fontSize: 18 },
});
