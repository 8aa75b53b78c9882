import { useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';

export function BusinessCreateProScreen({ navigation }: ScreenProps<'BusinessCreatePro'>) {
  const { t } = useTranslation();
  const { createProAccount } = useAuth();
  const { busy, error, setError, send } = useSend(t('business.errorGeneric'), { as: 'anyone', inPage: true });
  const [legalName, setLegalName] = useState('');
  const [taxId, setTaxId] = useState('');
  const [city, setCity] = useState('');
  const [created, setCreated] = useState(false);

  function create(): void {
    if (!legalName.trim()) return setError(t('business.errorLegalNameRequired'));
    send(
      () => createProAccount(legalName.trim(), taxId.trim() || undefined, undefined, city.trim() || undefined),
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
        onChangeText={setLegalName}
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
      <Button label={t(busy ? 'business.creating' : 'business.createProButton')} loading={busy} onPress={create} />
    </FormPage>
  );
}
