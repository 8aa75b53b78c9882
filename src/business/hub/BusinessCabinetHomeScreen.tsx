import { useEffect, useEffectEvent, useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

/** On the way to the account's business room, which is made if there is none. */
export function BusinessCabinetHomeScreen({ navigation }: ScreenProps<'BusinessCabinetHome'>) {
  const { t } = useTranslation();
  const { createBusinessRoom } = useAuth();
  const [error, setError] = useState<string | null>(null);

  const openRoom = useEffectEvent(async (isOpen: () => boolean) => {
    const { id, flightNumber, flightDate, contextType } = await createBusinessRoom();
    if (isOpen()) navigation.replace('Room', { roomId: id, flightNumber, flightDate, contextType });
  });
  const explain = useEffectEvent((failure: unknown) => errorMessage(failure, t('business.errorGeneric')));
  useEffect(() => {
    let isOpen = true;
    openRoom(() => isOpen).catch((failure: unknown) => isOpen && setError(explain(failure)));
    return () => void (isOpen = false);
  }, []);

  return (
    <FormPage centred>
      {error === null ? (
        <Text style={{ textAlign: 'center' }}>{t('common.loading')}</Text>
      ) : (
        <>
          <ErrorLine error={error} />
          <Button label={t('business.retry')} onPress={() => navigation.replace('BusinessCabinetHome')} />
        </>
      )}
    </FormPage>
  );
}
