import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { hasBiometricHardware, isBiometricAvailable } from '@/core/auth/deviceAuthentication';
import { useAppInForeground } from '@/core/hooks/useAppInForeground';
import { useFromPhone } from '@/core/hooks/useFromPhone';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { InView } from '@/core/ui/InView';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { openAppSettings } from '@/platform/phone/openUrl';

export const isWithoutDeviceLock = (failure: unknown): boolean =>
  (failure as { code?: unknown }).code === 'BIOMETRIC_UNAVAILABLE';

interface NoDeviceLockPanelProps {
  busy: boolean;
  onSkip: () => void;
  /** The user has come back from the phone's settings with a lock. */
  onSetUp: () => void;
}

/** In place of the button of a form whose account asks for a lock that this device doesn't have. */
export function NoDeviceLockPanel({ busy, onSkip, onSetUp }: NoDeviceLockPanelProps) {
  const { t } = useTranslation();
  const [hasHardware] = useFromPhone(false, hasBiometricHardware);
  const [hasLock] = useFromPhone(false, isBiometricAvailable, useAppInForeground());
  const tell = useEffectEvent(onSetUp);
  useEffect(() => {
    if (hasLock) tell();
  }, [hasLock]);
  return (
    <Panel title={t('auth.biometricUnavailableTitle')} body={t('auth.biometricUnavailableBody')}>
      {hasHardware && (
        <Button variant="outline" label={t('auth.configBiometric')} onPress={() => void openAppSettings()} />
      )}
      <Button variant="outline" label={t('auth.skipBiometric')} loading={busy} onPress={onSkip} />
    </Panel>
  );
}

export function Panel({ title, body, children }: { title: string; body: string; children: ReactNode }) {
  const { colors } = useTheme();
  return (
    <InView style={[styles.panel, { backgroundColor: colors.surface, borderColor: colors.border }]}>
      <Text style={styles.title}>{title}</Text>
      <Text variant="subtitle" color="secondary">
        {body}
      </Text>
      {children}
    </InView>
  );
}

const styles = StyleSheet.create({
  panel: { gap: spacing.md, padding: spacing.md, borderWidth: 1, borderRadius: radius.lg },
  title: { fontWeight: '700' },
});
