import { StyleSheet } from 'react-native';
import type { AuthUser } from '@/core/api/records/account';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { FormScrollView } from '@/platform/layout/FormScrollView';
import { AccountLinks } from './AccountLinks';
import { BlockedPeople } from './BlockedPeople';
import { DeviceLock } from './DeviceLock';
import { DisplayChoices } from './DisplayChoices';
import { LanguageChoice } from './LanguageChoice';
import { NameField } from './NameField';
import { ProfileHead } from './ProfileHead';
import { Recovery } from './Recovery';
import { Section } from '@/core/ui/Section';

const ABOVE_KEYBOARD = 80;

/** Another account gets a page of its own: nothing typed for the one before may reach it. */
export function ProfileScreen({ navigation }: ScreenProps<'Profile'>) {
  const { user } = useAuth();
  return user ? <Profile key={user.id} user={user} navigation={navigation} /> : null;
}

function Profile({ user, navigation }: { user: AuthUser; navigation: ScreenProps<'Profile'>['navigation'] }) {
  const { t } = useTranslation();
  return (
    <Screen>
      <FormScrollView bottomOffset={ABOVE_KEYBOARD} contentContainerStyle={styles.page}>
        <ProfileHead user={user} />
        <NameField user={user} />
        <LanguageChoice user={user} />
        <DisplayChoices user={user} />
        <Section>
          {/* The mark keeps the plus sign in front of the number in right-to-left texts. */}
          <Text>{`${t('profile.phoneLabel')} ${user.phone ? `\u200E${user.phone}` : '-'}`}</Text>
        </Section>
        <Section title={t('profile.datingTitle')} hint={t('profile.datingHint')}>
          <Button
            variant="ghost"
            label={t('profile.datingButton')}
            onPress={() => navigation.navigate('DatingProfile')}
            style={styles.inlineButton}
          />
        </Section>
        <BlockedPeople />
        <Section title={t('profile.securityTitle')}>
          <Recovery user={user} />
          <DeviceLock />
        </Section>
        <AccountLinks onContact={() => navigation.navigate('ContactPlatform')} />
      </FormScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { padding: spacing.md, paddingBottom: spacing.xl, gap: spacing.md },
  inlineButton: { alignSelf: 'flex-start', minHeight: 44, paddingHorizontal: 0 },
});
