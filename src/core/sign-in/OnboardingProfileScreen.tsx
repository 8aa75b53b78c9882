import { Pressable, StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { Button } from '@/core/ui/Button';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { useAvatarChange } from './useAvatarChange';

export function OnboardingProfileScreen({ navigation }: ScreenProps<'OnboardingProfile'>) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { user, clearJustCreatedAccount } = useAuth();
  const { busy, choose } = useAvatarChange();

  function goOn(): void {
    clearJustCreatedAccount();
    navigation.reset({ index: 0, routes: [{ name: 'Rooms' }] });
  }

  return (
    <Screen style={styles.page}>
      <View style={styles.middle}>
        <Text variant="title" accessibilityRole="header" style={styles.centredText}>
          {t('onboarding.welcomeTitle', { name: user?.display_name ?? '' })}
        </Text>
        <Text color="secondary" style={styles.centredText}>
          {t('onboarding.profileIntro')}
        </Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('profile.avatarSheetTitle')}
          disabled={busy}
          onPress={() => void choose()}
        >
          <Avatar userId={user?.id} displayName={user?.display_name} avatarUrl={user?.avatar_url} size={110} />
          <View style={[styles.badge, { backgroundColor: colors.primary, borderColor: colors.background }]}>
            <Text style={styles.badgeIcon}>📷</Text>
          </View>
        </Pressable>
        <Text color="link" accessibilityRole="button" style={styles.link} onPress={() => void choose()}>
          {t(busy ? 'onboarding.uploadingPhoto' : 'onboarding.addPhoto')}
        </Text>
      </View>
      <Button label={t('common.continue')} disabled={busy} onPress={goOn} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { padding: spacing.lg },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.lg },
  centredText: { textAlign: 'center' },
  badge: {
    position: 'absolute',
    end: 0,
    bottom: 0,
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: radius.pill,
  },
  badgeIcon: { fontSize: 15 },
  link: { padding: spacing.sm },
});
