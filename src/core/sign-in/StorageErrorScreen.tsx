import { useAuth } from '@/core/auth/useAuth';
import { Button } from '@/core/ui/Button';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { FormPage } from '@/core/ui/FormPage';

/** The phone did not give the account back; nothing is lost, so the user can only try again. */
export function StorageErrorScreen() {
  const { t } = useTranslation();
  const { retryStorageRead } = useAuth();
  return (
    <FormPage centred>
      <Text accessibilityRole="header" style={{ textAlign: 'center', fontWeight: '700' }}>
        {t('auth.storageReadErrorTitle')}
      </Text>
      <Text color="secondary" style={{ textAlign: 'center' }}>
        {t('auth.storageReadErrorBody')}
      </Text>
      <Button label={t('common.retry')} onPress={retryStorageRead} />
    </FormPage>
  );
}
