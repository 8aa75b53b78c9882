import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { platformApi } from '@/core/api/platformApi';
import { useAuth } from '@/core/auth/useAuth';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { showError } from '@/core/ui/over/showError';
import { FormPage } from '@/core/ui/FormPage';
import { Labelled, LabelledField } from '@/core/ui/fields/LabelledField';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

const CONTACT_CATEGORIES = [
  { key: 'bug', text: 'contactPlatform.categoryBug' },
  { key: 'commercial', text: 'contactPlatform.categoryCommercial' },
  { key: 'other', text: 'contactPlatform.categoryOther' },
] as const;

interface Letter {
  category: (typeof CONTACT_CATEGORIES)[number]['key'];
  message: string;
}

const EMPTY: Letter = { category: 'bug', message: '' };

export function ContactPlatformScreen({ navigation }: ScreenProps<'ContactPlatform'>) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const [letter, setLetter] = useKept('letter to the operator', EMPTY);
  const { category, message } = letter;
  const [isSent, setIsSent] = useState(false);
  const { busy, send } = useSend(() => t('contactPlatform.error'), { as: 'anyone' });

  function handleSend(): void {
    if (!message.trim()) {
      return showError(t('contactPlatform.messageRequired'));
    }
    const { display_name: displayName, phone } = user ?? {};
    send(
      () => platformApi.contact({ category, message: message.trim(), displayName: displayName || null, phone: phone || null }),
      () => {
        setLetter((now) => (now === letter ? EMPTY : now));
        setIsSent(true);
      },
    );
  }

  if (isSent) {
    return (
      <FormPage centred>
        <Text aria-hidden style={styles.mark}>
          ✅
        </Text>
        <Text variant="h2" style={styles.centred}>
          {t('contactPlatform.successTitle')}
        </Text>
        <Text color="secondary" style={styles.centred}>
          {t('contactPlatform.success')}
        </Text>
        <Button key="close" label={t('common.close')} onPress={navigation.goBack} />
      </FormPage>
    );
  }
  return (
    <FormPage>
      <Text color="secondary">{t('contactPlatform.intro')}</Text>
      <Labelled label={t('contactPlatform.categoryLabel')}>
        <ChoiceChips
          label={t('contactPlatform.categoryLabel')}
          choices={CONTACT_CATEGORIES.map(({ key, text }) => ({ key, label: t(text) }))}
          chosen={category}
          onChoose={(chosen) => setLetter((now) => ({ ...now, category: chosen }))}
        />
      </Labelled>
      <LabelledField
        label={t('contactPlatform.messageLabel')}
        value={message}
        onChangeText={(text) => setLetter((now) => ({ ...now, message: text }))}
        placeholder={t('contactPlatform.messagePlaceholder')}
        multiline
        style={styles.message}
      />
      <Button label={t('contactPlatform.send')} loading={busy} onPress={handleSend} />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  mark: { fontSize: 44, textAlign: 'center' },
  centred: { textAlign: 'center' },
  message: { minHeight: 160 },
});
