import { StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { OwnPicture } from './OwnPicture';
import { useAvatarChange } from './useAvatarChange';

export function OnboardingProfileScreen({ navigation }: ScreenProps<'OnboardingProfile'>) {
  const { t } = useTranslation();
  const { user, clearJustCreatedAccount } = useAuth();
  const { busy, choose } = useAvatarChange();

  function goOn(): void {
    clearJustCreatedAccount();
    navigation.reset({ index: 0, routes: [{ name: 'Rooms' }] });
  }

  return (
    <FormPage>
      <View style={styles.middle}>
        <Text variant="title" accessibilityRole="header" style={styles.centredText}>
          {t('onboarding.welcomeTitle', { name: user?.display_name ?? '' })}
        </Text>
        <Text color="secondary" style={styles.centredText}>
          {t('onboarding.profileIntro')}
        </Text>
        <OwnPicture
          size={110}
          caption={t(busy ? 'onboarding.uploadingPhoto' : 'onboarding.addPhoto')}
          busy={busy}
          onPress={choose}
        />
      </View>
      <Button label={t('common.continue')} disabled={busy} onPress={goOn} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.lg },
  centredText: { textAlign: 'center' },
});
