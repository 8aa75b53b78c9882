import { useState } from 'react';
import { businessApi } from '../shared/businessApi';
import { apiErrorCode, errorMessage } from '@/core/api/errorTexts';
import { ReadableError } from '@/core/api/ReadableError';
import { isBiometricAvailable, promptBiometric } from '@/core/auth/deviceAuthentication';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { type BackupPasswordForm, checkBackupPassword } from './backupPassword';

/** Where the answer to a change got lost, the next attempt is refused: the password fits already. */
async function ensurePassword(adminToken: string, password: string, current?: string): Promise<void> {
  try {
    await setPassword(adminToken, password, current);
  } catch (failure) {
    const fits = () => businessApi.confirmSecurityPassword(adminToken, password);
    await fits().catch(() => Promise.reject(failure));
  }
}

/** Passwords are kept without blanks around them, but the former one is compared as it comes. */
async function setPassword(adminToken: string, password: string, current?: string): Promise<void> {
  try {
    await businessApi.setSecurityPassword(adminToken, password, current);
  } catch (failure) {
    const trimmed = current?.trim();
    if (apiErrorCode(failure) !== 'current_password_invalid' || trimmed === current) throw failure;
    await businessApi.setSecurityPassword(adminToken, password, trimmed);
  }
}

export function BusinessSetPasswordScreen({ navigation, route }: ScreenProps<'BusinessSetPassword'>) {
  const { t } = useTranslation();
  const { refreshBusinessSession, unlockBusiness } = useAuth();
  const status = useLoaded(['password status'], businessApi.securityStatus, { as: 'business', onFocus: false });
  /** The status could not be read, and the service asks for the former password. */
  const [isAsked, setIsAsked] = useState(false);
  const hasPassword = isAsked || Boolean(status.data?.hasPassword);
  const [form, setForm] = useState<BackupPasswordForm>({ current: '', password: '', confirmation: '' });
  const { busy, error, setError, send } = useSend(explain, { as: 'business', inPage: true });
  const unlockAfter = route.params?.unlockAfter === true;

  /** From the lock screen a first password opens the area, so the phone's owner has to set it. */
  async function isOwner(): Promise<boolean> {
    return !unlockAfter || hasPassword || !(await isBiometricAvailable()) || promptBiometric(t('business.unlockPrompt'));
  }

  function onSaved(): void {
    if (hasPassword) refreshBusinessSession();
    if (unlockAfter) unlockBusiness();
    if (navigation.isFocused()) navigation.goBack();
  }

  function explain(failure: unknown): string {
    const code = apiErrorCode(failure);
    if (code === 'current_password_invalid') return t('business.errorCurrentPasswordInvalid');
    if (code !== 'current_password_required') return errorMessage(failure, t('business.errorGeneric'));
    setIsAsked(true);
    return t('business.errorCurrentPasswordRequired');
  }

  function submit(): void {
    const check = checkBackupPassword(form, hasPassword);
    if ('error' in check) return setError(t(check.error));
    send(async (adminToken) => {
      if (!(await isOwner())) throw new ReadableError(t('auth.errorBiometricCancelled'));
      await ensurePassword(adminToken, check.password, hasPassword ? form.current : undefined);
    }, onSaved);
  }

  const field = (name: keyof BackupPasswordForm, placeholder: string) => (
    <TextField
      value={form[name]}
      onChangeText={(text) => setForm((typed) => ({ ...typed, [name]: text }))}
      placeholder={placeholder}
      secureTextEntry
      autoCapitalize="none"
      editable={!busy}
    />
  );

  return (
    <FormPage>
      <Text variant="h2">{t('business.setPasswordTitle')}</Text>
      <Text color="secondary">{t('business.setPasswordHelp')}</Text>
      {hasPassword && field('current', t('business.currentPasswordPlaceholder'))}
      {field('password', t(hasPassword ? 'business.newPasswordPlaceholder' : 'business.passwordPlaceholder'))}
      {field('confirmation', t('business.confirmPasswordPlaceholder'))}
      <ErrorLine error={error} />
      <Button label={t(busy ? 'business.creating' : 'business.setPasswordButton')} loading={busy} onPress={submit} />
    </FormPage>
  );
}
