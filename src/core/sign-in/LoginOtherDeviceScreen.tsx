import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ApiError } from '@/core/api/ApiError';
import { useAuth } from '@/core/auth/useAuth';
import { ddmmyyyyToIso } from '@/core/format/dates';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/TextField';
import { useTranslation } from '@/i18n';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { handleOf } from './HandleField';
import { IdentityFields } from './IdentityFields';
import { FormPage } from '@/core/ui/FormPage';

export function LoginOtherDeviceScreen({ navigation }: ScreenProps<'LoginOtherDevice'>) {
  const { t } = useTranslation();
  const { loginOtherDevice } = useAuth();
  const [handle, setHandle] = useState('');
  const [birthDate, setBirthDate] = useState('');
  const [password, setPassword] = useState('');
  const [error, setError] = useState<string | null>(null);
  const [busy, setBusy] = useState(false);

  async function signIn(): Promise<void> {
    if (!handle.trim() || !password) return setError(t('loginOtherDevice.errorRequired'));
    const date = ddmmyyyyToIso(birthDate.trim());
    if (!date) return setError(t('loginOtherDevice.errorInvalidDob'));
    setError(null);
    setBusy(true);
    try {
      await loginOtherDevice(handleOf(handle), date, password);
    } catch (failure) {
      setError(failure instanceof ApiError ? failure.message : t('loginOtherDevice.errorFailed'));
    }
    setBusy(false);
  }

  return (
    <FormPage>
      <Text variant="subtitle" color="secondary">
        {t('loginOtherDevice.intro')}
      </Text>
      <IdentityFields
        handle={handle}
        onChangeHandle={setHandle}
        birthDate={birthDate}
        onChangeBirthDate={setBirthDate}
        editable={!busy}
      />
      <View style={styles.field}>
        <Text variant="caption">{t('loginOtherDevice.passwordLabel')}</Text>
        <TextField
          value={password}
          onChangeText={setPassword}
          placeholder={t('loginOtherDevice.passwordPlaceholder')}
          accessibilityLabel={t('loginOtherDevice.passwordLabel')}
          secureTextEntry
          autoCapitalize="none"
          editable={!busy}
          onSubmitEditing={() => void signIn()}
        />
      </View>
      <Text
        variant="caption"
        color="link"
        accessibilityRole="link"
        style={styles.link}
        onPress={() => navigation.navigate('ForgotPassword')}
      >
        {t('loginOtherDevice.forgotPassword')}
      </Text>
      <ErrorLine error={error} />
      <Button label={t('loginOtherDevice.submit')} loading={busy} onPress={() => void signIn()} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  field: { gap: spacing.xs },
  link: { alignSelf: 'flex-start', paddingVertical: spacing.sm },
});
