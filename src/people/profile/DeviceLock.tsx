import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { errorMessage } from '@/core/api/errorTexts';
import { isBiometricAvailable } from '@/core/auth/deviceAuthentication';
import { useAuth } from '@/core/auth/useAuth';
import { useAppInForeground } from '@/core/hooks/useAppInForeground';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { openAppSettings } from '@/platform/phone/openUrl';

export function DeviceLock() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { biometricSkipped, enableBiometric } = useAuth();
  const [enabledHere, setEnabledHere] = useState(false);
  const isOff = !useEnrolled() || biometricSkipped;

  const { busy, send } = useSend((failure) => {
    const isEnrolled = (failure as { code?: unknown } | null)?.code !== 'BIOMETRIC_NOT_ENROLLED';
    if (isEnrolled) return errorMessage(failure, t('common.unknownError'));
    return {
      title: t('profile.biometricNotEnrolledTitle'),
      message: t('profile.biometricNotEnrolledHint'),
      buttons: [
        { label: t('profile.biometricOpenSettings'), onPress: openAppSettings },
        { label: t('common.cancel'), style: 'cancel' },
      ],
    };
  });

  return (
    <View style={[styles.lock, { borderColor: colors.border }]}>
      {isOff ? (
        <>
          <Text color="secondary">{t('profile.biometricSkippedLabel')}</Text>
          <Button
            variant="outline"
            label={t('profile.enableBiometric')}
            loading={busy}
            onPress={() => send(enableBiometric, () => setEnabledHere(true))}
            style={[styles.enable, { borderColor: colors.primary }]}
          />
        </>
      ) : (
        <Text>{t(enabledHere ? 'profile.biometricNowEnabled' : 'profile.biometricActive')}</Text>
      )}
    </View>
  );
}

/** A phone without any lock protects nothing, whatever its user once chose; asked again on return from its settings. */
function useEnrolled(): boolean {
  const isInForeground = useAppInForeground();
  const [enrolled, setEnrolled] = useState(true);
  useEffect(() => {
    if (!isInForeground) return undefined;
    let current = true;
    isBiometricAvailable().then(
      (available) => current && setEnrolled(available),
      () => {},
    );
    return () => void (current = false);
  }, [isInForeground]);
  return enrolled;
}

const styles = StyleSheet.create({
  lock: { gap: 12, paddingTop: spacing.md, borderTopWidth: StyleSheet.hairlineWidth },
  enable: { borderWidth: 1 },
});
