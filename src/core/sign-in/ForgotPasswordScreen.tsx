import { useState } from 'react';
import { ApiError } from '@/core/api/ApiError';
import { authApi } from '@/core/api/authApi';
import { ddmmyyyyToIso } from '@/core/format/dates';
import { Button } from '@/core/ui/Button';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { handleOf } from './HandleField';
import { IdentityFields } from './IdentityFields';
import { FormPage } from '@/core/ui/FormPage';

export function ForgotPasswordScreen() {
  const { t } = useTranslation();
  const [handle, setHandle] = useState('');
  const [birthDate, setBirthDate] = useState('');
  const [answer, setAnswer] = useState<string | null>(null);
  const [error, setError] = useState<string | null>(null);
  const [busy, setBusy] = useState(false);

  async function sendLink(): Promise<void> {
    if (!handle.trim()) return setError(t('loginOtherDevice.errorRequired'));
    const date = ddmmyyyyToIso(birthDate.trim());
    if (!date) return setError(t('loginOtherDevice.errorInvalidDob'));
    setError(null);
    setBusy(true);
    try {
      const { message } = await authApi.forgotPassword(handleOf(handle), date);
      setAnswer(message ?? null);
    } catch (failure) {
      setError(failure instanceof ApiError ? failure.message : t('forgotPassword.errorFailed'));
    }
    setBusy(false);
  }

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
          <IdentityFields
            handle={handle}
            onChangeHandle={setHandle}
            birthDate={birthDate}
            onChangeBirthDate={setBirthDate}
            editable={!busy}
          />
          <ErrorLine error={error} />
          <Button label={t('forgotPassword.submit')} loading={busy} onPress={() => void sendLink()} />
        </>
      )}
    </FormPage>
  );
}
