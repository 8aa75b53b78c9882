import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { IdentityFields } from './IdentityFields';
import { useIdentityForm } from './useIdentityForm';

export function LoginOtherDeviceScreen({ navigation }: ScreenProps<'LoginOtherDevice'>) {
  const { t } = useTranslation();
  const { loginOtherDevice } = useAuth();
  const { fields, busy, error, submit } = useIdentityForm('loginOtherDevice.errorFailed');
  const [password, setPassword] = useState('');

  const signIn = () => submit((handle, date) => loginOtherDevice(handle, date, password), password !== '');

  return (
    <FormPage>
      <Text variant="subtitle" color="secondary">
        {t('loginOtherDevice.intro')}
      </Text>
      <IdentityFields {...fields} />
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
          onSubmitEditing={signIn}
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
      <Button label={t('loginOtherDevice.submit')} loading={busy} onPress={signIn} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  field: { gap: spacing.xs },
  link: { alignSelf: 'flex-start', paddingVertical: spacing.sm },
});
