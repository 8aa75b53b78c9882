import { StyleSheet, View } from 'react-native';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { LabelledField } from '@/core/ui/fields/LabelledField';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { MAX_RECIPIENTS, NOBODY, type Recipient } from './envelopeForm';

interface RecipientsProps {
  recipients: readonly Recipient[];
  onChange: (recipients: Recipient[]) => void;
}

/** Who signs, in the order in which they are asked. */
export function Recipients({ recipients, onChange }: RecipientsProps) {
  const { t } = useTranslation();
  return (
    <>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('sign.sectionRecipients')} (max {MAX_RECIPIENTS})
      </Text>
      {recipients.map((recipient, index) => (
        <RecipientCard
          // Two of them may be blank; only their place tells them apart, until one goes and the next takes that.
          key={`${recipients.length} ${index}`}
          title={`${t('sign.recipient')} ${index + 1}`}
          recipient={recipient}
          onChange={(changed) => onChange(recipients.with(index, changed))}
          onRemove={recipients.length > 1 ? () => onChange(recipients.toSpliced(index, 1)) : undefined}
        />
      ))}
      {recipients.length < MAX_RECIPIENTS ? (
        <Button
          variant="outline"
          label={`+ ${t('sign.addRecipient')}`}
          onPress={() => onChange([...recipients, NOBODY])}
          style={styles.add}
        />
      ) : null}
    </>
  );
}

interface RecipientCardProps {
  title: string;
  recipient: Recipient;
  onChange: (recipient: Recipient) => void;
  onRemove?: () => void;
}

function RecipientCard({ title, recipient, onChange, onRemove }: RecipientCardProps) {
  const { t } = useTranslation();
  const field = (name: keyof Recipient) => ({
    value: recipient[name],
    onChangeText: (text: string) => onChange({ ...recipient, [name]: text }),
  });
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        {onRemove ? (
          <TextLink color="danger" accessibilityLabel={`${t('common.delete')} ${title}`} onPress={onRemove} style={styles.cross}>
            ✕
          </TextLink>
        ) : null}
      </View>
      <LabelledField label={`${t('sign.fieldName')} *`} placeholder="Noa Levi" {...field('name')} />
      <LabelledField
        label={t('sign.fieldEmail')}
        placeholder="noa@exemple.example"
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        {...field('email')}
      />
      <LabelledField label={t('sign.fieldPhone')} placeholder="+33 6 …" keyboardType="phone-pad" {...field('phone')} />
    </Card>
  );
}

const styles = StyleSheet.create({
  heading: { fontSize: 17, fontWeight: '600' },
  card: { gap: 12 },
  head: { minHeight: 36, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontWeight: '600' },
  cross: { paddingHorizontal: 12 },
  add: { borderStyle: 'dashed' },
});
