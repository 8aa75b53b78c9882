import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import { errorMessage } from '@/core/api/errorTexts';
import type { CrmDeal } from './records';
import { isSameText } from '@/core/attempts';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { CentredCard } from '@/core/ui/over/CentredCard';
import { showDialog } from '@/core/ui/over/dialog';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { proApiExtra } from '../shared/proApiExtra';

const DRAFT = 'new deal';
const EMPTY = { title: '', name: '', phone: '', email: '' };

interface NewDealProps {
  visible: boolean;
  onClose: () => void;
  /** Without a deal where the service named none. */
  onCreated: (deal: Pick<CrmDeal, 'id' | 'title'> | null) => void;
}

/** A deal and its contact; what was typed waits for the next time when it isn't sent. */
export function NewDeal({ visible, onClose, onCreated }: NewDealProps) {
  const { t } = useTranslation();
  const { busy, send } = useSend((failure) => errorMessage(failure, t('crmList.createError'), 'refusal'), {
    as: 'business',
  });
  const [form, setForm] = useKept(DRAFT, EMPTY);
  const field = (name: keyof typeof EMPTY) => ({
    value: form[name],
    onChangeText: (text: string) => setForm((now) => ({ ...now, [name]: text })),
  });

  function create(): void {
    const [title, phone, email] = [form.title.trim(), form.phone.trim(), form.email.trim()];
    if (!title) return void showDialog({ title: t('crmList.titleRequired') });
    if (!phone && !email) return void showDialog({ title: t('crmList.contactRequired') });
    const contact = { contactDisplayName: form.name.trim() || undefined, contactPhone: phone || undefined };
    send(
      async (token) =>
        (await proApiExtra.createCrmDeal(token, { title, ...contact, contactEmail: email || undefined })).deal,
      (deal) => {
        setForm((now) => (now === form ? EMPTY : now));
        onClose();
        onCreated(deal?.id ? { id: deal.id, title: deal.title || title } : null);
      },
      {
        attempt: {
          place: DRAFT,
          of: [form],
          async find(token) {
            const { deals = [] } = await businessApi.listCrmDeals(token);
            return deals.filter((one) => isSameText(one.title, title));
          },
        },
      },
    );
  }

  return (
    <CentredCard visible={visible} title={t('crmList.newDeal')} onClose={onClose}>
      <TextField autoFocus placeholder={t('crmList.dealTitle')} {...field('title')} />
      <TextField placeholder={t('crmList.contactName')} {...field('name')} />
      <TextField placeholder={t('crmList.contactPhone')} keyboardType="phone-pad" {...field('phone')} />
      <TextField
        placeholder={t('crmList.contactEmail')}
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        {...field('email')}
      />
      <Text variant="caption" color="secondary">
        {t('crmList.contactRequired')}
      </Text>
      <View style={styles.buttons}>
        <Button variant="ghost" label={t('common.cancel')} disabled={busy} onPress={onClose} style={styles.button} />
        <Button
          label={busy ? '…' : t('crmList.create')}
          disabled={busy}
          onPress={create}
          style={styles.button}
        />
      </View>
    </CentredCard>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: spacing.sm },
  button: { flex: 1 },
});
