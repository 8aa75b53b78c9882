import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { errorMessage } from '@/core/api/errorTexts';
import { isBiometricAvailable } from '@/core/auth/deviceAuthentication';
import { useAuth } from '@/core/auth/useAuth';
import { useAppInForeground } from '@/core/hooks/useAppInForeground';
import { useSend } from '@/core/hooks/useSend';
import { useFromPhone } from '@/core/hooks/useFromPhone';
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
  // A phone without any lock protects nothing, whatever its user once chose; asked again on return from its settings.
  const [isEnrolled] = useFromPhone(true, isBiometricAvailable, useAppInForeground());
  const isOff = !isEnrolled || biometricSkipped;

  const { busy, send } = useSend((failure) => {
    const { code } = (failure ?? {}) as { code?: unknown };
    if (code !== 'BIOMETRIC_NOT_ENROLLED') return errorMessage(failure, t('common.unknownError'));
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

const styles = StyleSheet.create({
  lock: { gap: 12, paddingTop: spacing.md, borderTopWidth: StyleSheet.hairlineWidth },
  enable: { borderWidth: 1 },
});
