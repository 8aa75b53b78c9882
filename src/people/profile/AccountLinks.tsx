import { StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { openLink } from '@/core/links/openLink';
import { spacing } from '@/core/theme/scales';
import { Text, type TextProps } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { settings } from '@/platform/settings';
import { useAccountRemoval } from './useAccountRemoval';

const BUILD_VERSION = '4.0334';

export function AccountLinks({ onContact }: { onContact: () => void }) {
  const { t } = useTranslation();
  const { logout } = useAuth();
  const { deleting, askToDelete, askToForget } = useAccountRemoval();
  return (
    <View style={styles.links}>
      <Link onPress={onContact}>{t('profile.contactUs')}</Link>
      <Link onPress={() => void openLink(settings.privacyUrl)}>{t('profile.privacyPolicyLink')}</Link>
      <Link onPress={logout}>{t('profile.logout')}</Link>
      <Link color="secondary" style={styles.small} onPress={askToForget}>
        {t('profile.forgetLink')}
      </Link>
      <Link color="danger" style={deleting && styles.busy} onPress={askToDelete}>
        {t(deleting ? 'profile.deleteAccountInProgress' : 'profile.deleteAccountLink')}
      </Link>
      <Link
        color="secondary"
        accessibilityRole="link"
        style={[styles.small, styles.underlined]}
        onPress={() => void openLink(settings.accountDeletionUrl)}
      >
        {t('profile.deleteAccountWebLink')}
      </Link>
      <Text variant="caption" color="secondary" style={styles.version}>
        {t('profile.buildVersion', { version: BUILD_VERSION })}
      </Text>
    </View>
  );
}

const Link = ({ style, ...rest }: TextProps) => (
  <Text color="link" accessibilityRole="button" {...rest} style={[styles.link, style]} />
);

const styles = StyleSheet.create({
  links: { alignItems: 'center', gap: spacing.xs, paddingTop: spacing.sm },
  link: { paddingHorizontal: spacing.md, paddingVertical: 10, textAlign: 'center' },
  small: { fontSize: 13 },
  underlined: { textDecorationLine: 'underline' },
  busy: { opacity: 0.5 },
  version: { marginTop: spacing.md },
});
