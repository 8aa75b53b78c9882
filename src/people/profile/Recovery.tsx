import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { AuthUser } from '@/core/api/records/account';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { RecoveryFields } from './RecoveryFields';

/** The way back into the account from another phone. */
export function Recovery({ user }: { user: AuthUser }) {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(false);
  // Outlives the panel, unlike the secrets typed there.
  const [email, setEmail] = useState(user.recovery_email ?? '');
  return (
    <>
      {user.has_recovery_password ? (
        <Text style={styles.status}>{`✅ ${t('profile.recoveryConfigured')}`}</Text>
      ) : (
        <Text color="secondary" style={styles.warning}>
          {t('profile.recoveryMissing')}
        </Text>
      )}
      {isOpen ? (
        <RecoveryFields user={user} email={email} onChangeEmail={setEmail} onSaved={() => setIsOpen(false)} />
      ) : (
        <Text color="link" accessibilityRole="button" onPress={() => setIsOpen(true)} style={styles.link}>
          {t(user.has_recovery_password ? 'profile.editRecovery' : 'profile.addRecovery')}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  status: { fontSize: 15, lineHeight: 21 },
  warning: { fontSize: 14, lineHeight: 20 },
  link: { paddingVertical: spacing.sm, fontWeight: '600' },
});
