import { useEffect } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { Button } from '@/core/ui/Button';
import { holdBackDialogs } from '@/core/ui/over/dialog';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { FormPage } from '@/core/ui/FormPage';

const centred = { textAlign: 'center' } as const;

export function BannedScreen() {
  const { t } = useTranslation();
  const { banInfo, dismissBan } = useAuth();
  // What the ban has interrupted reports its failure too.
  useEffect(() => holdBackDialogs(), []);
  return (
    <FormPage centred>
      <Text style={{ ...centred, fontSize: 56 }}>😔</Text>
      <Text variant="title" accessibilityRole="header" style={centred}>
        {t('banned.title')}
      </Text>
      <Text color="secondary" style={centred}>
        {t('banned.subtitle')}
      </Text>
      {banInfo?.reason ? (
        <>
          <Text color="secondary" style={centred}>
            {t('banned.reasonLabel')}
          </Text>
          <Text style={centred}>{banInfo.reason}</Text>
        </>
      ) : null}
      <Button label={t('banned.understood')} onPress={dismissBan} />
    </FormPage>
  );
}
