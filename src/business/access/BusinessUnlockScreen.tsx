import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { useBusinessUnlock } from './useBusinessUnlock';

export function BusinessUnlockScreen({ navigation }: ScreenProps<'BusinessUnlock'>) {
  const { t } = useTranslation();
  const lock = useBusinessUnlock();
  const { tryDeviceLock } = lock;
  useEffect(() => {
    void tryDeviceLock();
    // Asked for once, when the screen opens.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);

  const { businessUnlocked } = useAuth();
  const isFocused = useIsFocused();
  useEffect(() => {
    // The hub may stand below already, and a first password is set on a screen above.
    if (businessUnlocked && isFocused) navigation.popTo('BusinessApps');
  }, [businessUnlocked, isFocused, navigation]);

  return (
    <FormPage centred>
      <Text style={styles.padlock}>🔒</Text>
      <Text variant="h2" style={styles.centredText}>
        {t('business.unlockTitle')}
      </Text>
      <Text color="secondary" style={styles.centredText}>
        {t('business.unlockHelp')}
      </Text>
      {lock.passwordOffered ? (
        <PasswordArea lock={lock} onSetPassword={() => navigation.navigate('BusinessSetPassword', { unlockAfter: true })} />
      ) : (
        <Button label={t('business.unlockRetryBiometric')} onPress={() => void tryDeviceLock()} />
      )}
      {lock.passwordOffered && lock.deviceLockTried && (
        <Button variant="ghost" label={t('business.unlockRetryBiometric')} onPress={() => void tryDeviceLock()} />
      )}
    </FormPage>
  );
}

interface PasswordAreaProps {
  lock: ReturnType<typeof useBusinessUnlock>;
  onSetPassword: () => void;
}

function PasswordArea({ lock, onSetPassword }: PasswordAreaProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { user, businessAdminToken, businessSessionError, refreshBusinessSession } = useAuth();
  const [password, setPassword] = useState('');
  const waiting = <ActivityIndicator color={colors.primary} />;

  if (!businessAdminToken) {
    if (businessSessionError) return <Retry text={businessSessionError} onRetry={refreshBusinessSession} />;
    if (user?.account_kind === 'pro') return waiting;
    return <Text style={styles.centredText}>{t('pro.noSession')}</Text>;
  }
  const { data: status, failure, isLoading, reload } = lock.status;
  if (!status) {
    return failure && !isLoading ? <Retry text={t('business.unlockStatusError')} onRetry={reload} /> : waiting;
  }
  if (!status.hasPassword) {
    return (
      <>
        <Text color="secondary" style={styles.centredText}>
          {t('business.unlockNoPasswordYet')}
        </Text>
        <Button label={t('business.unlockSetPasswordNow')} onPress={onSetPassword} />
      </>
    );
  }
  const confirm = () => lock.confirmWithPassword(password.trim());
  return (
    <>
      <TextField
        value={password}
        onChangeText={setPassword}
        placeholder={t('business.passwordPlaceholder')}
        secureTextEntry
        autoCapitalize="none"
        onSubmitEditing={confirm}
      />
      <ErrorLine error={lock.error} />
      <Button
        label={t('business.unlockConfirm')}
        loading={lock.confirming}
        disabled={!password.trim()}
        onPress={confirm}
      />
    </>
  );
}

function Retry({ text, onRetry }: { text: string; onRetry: () => unknown }) {
  const { t } = useTranslation();
  return (
    <>
      <ErrorLine error={text} />
      <Button label={t('common.retry')} onPress={onRetry} />
    </>
  );
}

const styles = StyleSheet.create({
  padlock: { fontSize: 48, textAlign: 'center' },
  centredText: { textAlign: 'center' },
});
