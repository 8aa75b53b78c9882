import { useState } from 'react';
import { authApi } from '@/core/api/authApi';
import { upsertSavedAccount } from '@/core/auth/sessionStore';
import { useAuth } from '@/core/auth/useAuth';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { reconnectErrorKey } from './reconnectError';

export function BusinessReconnectProScreen({ navigation }: ScreenProps<'BusinessReconnectPro'>) {
  const { t } = useTranslation();
  const { switchAccount } = useAuth();
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const { busy, error, setError, send } = useSend((failure) => t(reconnectErrorKey(failure)), {
    as: 'anyone',
    inPage: true,
  });

  function reconnect(): void {
    if (!email.trim() || !password) return setError(t('business.reconnectPro.errorFieldsRequired'));
    send(
      async () => {
        const { user, passengerToken, adminToken, admin } = await authApi.reconnectPro(email.trim(), password);
        await upsertSavedAccount({ id: user.id, token: passengerToken, user, accountKind: 'pro', adminToken, admin });
        await switchAccount(user.id);
      },
      () => navigation.replace('BusinessApps'),
    );
  }

  return (
    <FormPage>
      <Text variant="h2">{t('business.reconnectPro.title')}</Text>
      <Text color="secondary">{t('business.reconnectPro.intro')}</Text>
      <TextField
        value={email}
        onChangeText={setEmail}
        placeholder={t('business.reconnectPro.emailPlaceholder')}
        keyboardType="email-address"
        autoCapitalize="none"
        editable={!busy}
      />
      <TextField
        value={password}
        onChangeText={setPassword}
        placeholder={t('business.reconnectPro.passwordPlaceholder')}
        secureTextEntry
        autoCapitalize="none"
        editable={!busy}
        onSubmitEditing={reconnect}
      />
      <ErrorLine error={error} />
      <Button
        label={t(busy ? 'business.reconnectPro.loading' : 'business.reconnectPro.button')}
        loading={busy}
        onPress={reconnect}
      />
    </FormPage>
  );
}
