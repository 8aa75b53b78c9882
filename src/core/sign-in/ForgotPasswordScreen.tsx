import { useState } from 'react';
import { authApi } from '@/core/api/authApi';
import { Button } from '@/core/ui/Button';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { IdentityFields } from './IdentityFields';
import { useIdentityForm } from './useIdentityForm';

export function ForgotPasswordScreen() {
  const { t } = useTranslation();
  const { fields, busy, error, submit } = useIdentityForm('forgotPassword.errorFailed');
  const [answer, setAnswer] = useState<string | null>(null);

  const sendLink = () =>
    submit(async (handle, date) => {
      const { message } = await authApi.forgotPassword(handle, date);
      setAnswer(message ?? null);
    });

  return (
    <FormPage>
      <Text variant="subtitle" color="secondary">
        {t('forgotPassword.intro')}
      </Text>
      {answer ? (
        <Text accessibilityRole="alert" style={{ textAlign: 'center' }}>
          {answer}
        </Text>
      ) : (
        <>
          <IdentityFields {...fields} />
          <ErrorLine error={error} />
          <Button label={t('forgotPassword.submit')} loading={busy} onPress={sendLink} />
        </>
      )}
    </FormPage>
  );
}
