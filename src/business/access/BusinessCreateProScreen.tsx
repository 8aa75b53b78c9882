import { useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { useAuth } from '@/core/auth/useAuth';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { isWithoutDeviceLock, NoDeviceLockPanel } from '@/core/sign-in/NoDeviceLockPanel';
import { Button } from '@/core/ui/Button';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';

export function BusinessCreateProScreen({ navigation }: ScreenProps<'BusinessCreatePro'>) {
  const { t } = useTranslation();
  const { createProAccount, skipBiometric } = useAuth();
  const [isWithoutLock, setIsWithoutLock] = useState(false);
  const { busy, error, setError, send } = useSend(explain, { as: 'anyone', inPage: true });
  const [legalName, setLegalName] = useState('');
  const [taxId, setTaxId] = useState('');
  const [city, setCity] = useState('');
  const [created, setCreated] = useState(false);

  function explain(failure: unknown): string | void {
    if (isWithoutDeviceLock(failure)) setIsWithoutLock(true);
    else return errorMessage(failure, t('business.errorGeneric'));
  }

  function create(confirm?: () => Promise<void>): void {
    if (!legalName.trim()) return setError(t('business.errorLegalNameRequired'));
    send(
      async () => {
        await confirm?.();
        await createProAccount(legalName.trim(), taxId.trim() || undefined, undefined, city.trim() || undefined);
      },
      () => setCreated(true),
    );
  }

  if (created) {
    return (
      <FormPage centred>
        <Text style={{ fontSize: 48, textAlign: 'center' }}>✅</Text>
        <Text variant="h2" style={{ textAlign: 'center' }}>
          {t('business.createProSuccessTitle')}
        </Text>
        <Text color="secondary" style={{ textAlign: 'center' }}>
          {t('business.createProSuccessHelp')}
        </Text>
        <Button
          label={t('business.createProSuccessContinue')}
          onPress={() => navigation.replace('BusinessCabinetHome')}
        />
      </FormPage>
    );
  }
  return (
    <FormPage>
      <Text variant="h2">{t('business.createProTitle')}</Text>
      <Text color="secondary">{t('business.createProIntro')}</Text>
      <TextField
        value={legalName}
        onChangeText={(name) => {
          setLegalName(name);
          setIsWithoutLock(false);
        }}
        placeholder={t('business.legalNamePlaceholder')}
        editable={!busy}
      />
      <TextField
        value={taxId}
        onChangeText={setTaxId}
        placeholder={t('business.taxIdPlaceholder')}
        keyboardType="number-pad"
        editable={!busy}
      />
      <TextField value={city} onChangeText={setCity} placeholder={t('business.cityPlaceholder')} editable={!busy} />
      <ErrorLine error={error} />
      {isWithoutLock ? (
        <NoDeviceLockPanel busy={busy} onSkip={() => create(skipBiometric)} onSetUp={() => setIsWithoutLock(false)} />
      ) : (
        <Button label={t(busy ? 'business.creating' : 'business.createProButton')} loading={busy} onPress={() => create()} />
      )}
    </FormPage>
  );
}
