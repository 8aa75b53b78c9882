import { View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { DateField } from '@/core/ui/fields/DateField';
import { HandleField } from './HandleField';

interface IdentityFieldsProps {
  handle: string;
  onChangeHandle: (handle: string) => void;
  birthDate: string;
  onChangeBirthDate: (date: string) => void;
  editable: boolean;
}

/** Who an account belongs to: its handle and its owner's date of birth. */
export function IdentityFields({ handle, onChangeHandle, birthDate, onChangeBirthDate, editable }: IdentityFieldsProps) {
  const { t } = useTranslation();
  return (
    <>
      <View style={{ gap: spacing.xs }}>
        <Text variant="caption">{t('loginOtherDevice.nameLabel')}</Text>
        <HandleField
          value={handle}
          onChange={onChangeHandle}
          placeholder={t('loginOtherDevice.namePlaceholder')}
          label={t('loginOtherDevice.nameLabel')}
          editable={editable}
        />
      </View>
      <View style={{ gap: spacing.xs }}>
        <Text variant="caption">{t('loginOtherDevice.dobLabel')}</Text>
        <DateField
          value={birthDate}
          onChange={onChangeBirthDate}
          placeholder={t('loginOtherDevice.dobPlaceholder')}
          accessibilityLabel={t('loginOtherDevice.dobLabel')}
          editable={editable}
        />
      </View>
    </>
  );
}
