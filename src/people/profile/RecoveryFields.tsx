import { useState } from 'react';
import type { AuthUser } from '@/core/api/records/account';
import { useAuth } from '@/core/auth/useAuth';
import { useSend } from '@/core/hooks/useSend';
import { DateField } from '@/core/ui/fields/DateField';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { Labelled, LabelledField } from '@/core/ui/fields/LabelledField';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { checkRecoveryForm } from './recoveryForm';

interface RecoveryFieldsProps {
  user: AuthUser;
  email: string;
  onChangeEmail: (email: string) => void;
  onSaved: () => void;
}

export function RecoveryFields({ user, email, onChangeEmail, onSaved }: RecoveryFieldsProps) {
  const { t } = useTranslation();
  const { setRecoveryEmail, setRecoveryPassword } = useAuth();
  const { busy, error, setError, send } = useSend(t('profile.errorSaveRecovery'), { inPage: true });
  const [secret, setSecret] = useState({ password: '', confirmation: '', birthDate: '' });
  const change = (fields: Partial<typeof secret>) => setSecret((typed) => ({ ...typed, ...fields }));
  const hidden = { secureTextEntry: true, autoCapitalize: 'none', autoComplete: 'new-password', editable: !busy } as const;

  function save(): void {
    const check = checkRecoveryForm({ ...secret, email });
    if ('error' in check) return setError(t(check.error));
    send(
      () => setRecoveryPassword(secret.password, check.date),
      async () => {
        if (check.email !== (user.recovery_email ?? '')) await setRecoveryEmail(check.email);
        onSaved();
        void showDialog({ title: t('profile.recoverySavedTitle'), message: t('profile.recoverySavedBody') });
      },
    );
  }

  return (
    <>
      <LabelledField
        {...hidden}
        label={t('profile.newPasswordLabel')}
        placeholder={t('profile.newPasswordPlaceholder')}
        value={secret.password}
        onChangeText={(password) => change({ password })}
      />
      <LabelledField
        {...hidden}
        label={t('profile.confirmPasswordLabel')}
        placeholder={t('profile.confirmPasswordPlaceholder')}
        value={secret.confirmation}
        onChangeText={(confirmation) => change({ confirmation })}
      />
      <Labelled label={t('profile.dobLabel')}>
        <DateField
          accessibilityLabel={t('profile.dobLabel')}
          placeholder={t('profile.dobPlaceholder')}
          value={secret.birthDate}
          onChange={(birthDate) => change({ birthDate })}
          editable={!busy}
        />
      </Labelled>
      <LabelledField
        label={t('profile.recoveryEmailLabel')}
        placeholder={t('profile.recoveryEmailPlaceholder')}
        value={email}
        onChangeText={onChangeEmail}
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="email"
        editable={!busy}
      />
      <Text variant="caption" color="secondary">
        {t('profile.recoveryEmailHint')}
      </Text>
      <ErrorLine error={error} />
      <Button label={t('common.save')} loading={busy} onPress={save} />
    </>
  );
}
