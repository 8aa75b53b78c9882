import { type ReactNode, useEffect } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { openLink } from '@/core/links/openLink';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Press } from '@/core/ui/Press';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { appForeground } from '@/platform/phone/appState';
import { updates } from '@/platform/phone/updates';
import { settings } from '@/platform/settings';

/** Older builds lack native parts that the app now counts on. */
const OLDEST_GOOD_BUILD = 6;

/** An unknown build counts as a good one. */
export function isOutdated(build: string | null): boolean {
  const number = Number.parseInt(build ?? '', 10);
  return number > 0 && number < OLDEST_GOOD_BUILD;
}

/** Looks for a newer version whenever the app comes to the front, and says so once it is there. */
export function AppUpdateBanner() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { isDownloading, isReady } = updates.useState();

  useEffect(() => {
    const look = () => void updates.fetchNew().catch(() => {});
    look();
    return appForeground.onChange((inForeground) => inForeground && look());
  }, []);

  if (isOutdated(updates.nativeBuild)) {
    return (
      <Bar color="#ea580c" text={t('update.apkOutdated')}>
        <BarButton label={t('update.install')} onPress={() => void openLink(settings.storeUrl)} />
      </Bar>
    );
  }
  if (isDownloading) {
    return (
      <Bar color={colors.primary} centred>
        <ActivityIndicator size="small" color="#fff" />
        <Text style={styles.text}>{t('update.downloading')}</Text>
      </Bar>
    );
  }
  if (!isReady) return null;
  return (
    <Bar color="#16a34a" text={t('update.ready')}>
      <BarButton label={t('update.restart')} onPress={() => void updates.restart().catch(() => {})} />
    </Bar>
  );
}

interface BarProps {
  color: string;
  text?: string;
  centred?: boolean;
  children: ReactNode;
}

function Bar({ color, text, centred = false, children }: BarProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View
      role="status"
      style={[
        styles.bar,
        centred && styles.centred,
        { backgroundColor: color, paddingBottom: spacing.sm + Math.max(bottom, 8) },
      ]}
    >
      {text ? <Text style={[styles.text, styles.wide]}>{text}</Text> : null}
      {children}
    </View>
  );
}

function BarButton({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Press onPress={onPress} style={styles.button}>
      <Text style={[styles.text, styles.bold]}>{label}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    bottom: 0,
    start: 0,
    end: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingTop: spacing.sm,
    paddingHorizontal: spacing.md,
  },
  centred: { justifyContent: 'center' },
  text: { fontSize: 13, color: '#fff' },
  wide: { flex: 1 },
  bold: { fontWeight: '700' },
  button: {
    paddingVertical: spacing.sm,
    paddingHorizontal: spacing.md,
    borderRadius: radius.sm,
    backgroundColor: 'rgba(255,255,255,0.2)',
  },
});
